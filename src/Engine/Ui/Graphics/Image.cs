namespace Yorunami.Engine;

/// <summary>Draws a sprite in a rectangle or, without a sprite, a plain surface in its colour.</summary>
public class Image : Graphic, ILayoutSource
{
    private static readonly Material WhiteShape = new(Shaders.Whitening);

    public Sprite? Sprite
    {
        get;
        set
        {
            field = value;
            value?.Texture.StartDecodingIfLarge();
        }
    }
    public ImageMode Mode { get; set; }

    /// <summary>The scale of the nine-slice margins, or of the tiles. Margins that don't fit are made smaller.</summary>
    public float SliceScale { get; set; } = 1;

    /// <summary>The share of the image that is shown, from 0 to 1.</summary>
    public float Fill { get; set => field = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1); } = 1;

    public FillMode FillMode { get; set; }

    /// <summary>The colour at the bottom or right, if the image has a gradient from <see cref="Graphic.Color"/>.</summary>
    public Color? EndColor { get; set; }

    public Axis GradientAxis { get; set; } = Axis.Vertical;

    /// <summary>Whether the image brightens what lies behind it instead of covering it.</summary>
    public bool Additive { get; set; }

    /// <summary>Whether the sprite has no transparent pixel. A large picture is then drawn faster, without blending.</summary>
    public bool Opaque { get; set; }

    public Material? Material { get; set; }

    protected override bool IsClear => base.IsClear && EndColor is not { A: > 0 };

    public void SetNativeSize()
    {
        if (Sprite != null) Transform.Size = Sprite.Size;
    }

    public Tween TweenFill(float end, float seconds) => Tween.To(this, () => Fill, value => Fill = value, end, seconds);

    public virtual float PreferredSize(Axis axis) => Sprite != null ? Sprite.Size[(int)axis] : 0;

    protected override void Draw(in Brush brush, in Matrix3x2 toScreen)
    {
        // A sprite that was unloaded together with its bundle isn't drawn. Without this line it would be a white box.
        if (Fill <= 0 || Sprite is { IsGone: true } || Sprite?.Texture is { IsGone: true }) return;
        var start = Color * brush.Tint;
        var end = (EndColor ?? Color) * brush.Tint;
        var painter = brush.Painter;
        painter.Material = Material ?? brush.Material;
        var hidesBackground = (Opaque || Sprite is null) && !Additive && start.A >= 1 && end.A >= 1;
        painter.Opaque = hidesBackground && IsLarge(toScreen);
        new ImageMesh(this, painter, toScreen, start, end, Additive).Draw();
        painter.Opaque = false;

        // The picture of a place also lights the figures that are drawn after it. While the picture fades in, so does its light.
        if (Sprite?.Light is { } light) painter.Light = PlaceLight.Lerp(painter.Light, light * start.WithAlpha(1), start.A);

        // A control under the pointer is a little brighter than the others.
        if (brush.Glow > 0 && !Additive) Brighten(painter, toScreen, brush.Glow * start.A, brush.Glow * end.A);
        painter.Material = null;
    }

    // Adds white light in the shape of the image. With light in the image's own colours, a pale button would change its hue.
    private void Brighten(Painter painter, in Matrix3x2 toScreen, float startAlpha, float endAlpha)
    {
        painter.Material = Sprite is null ? null : WhiteShape;
        var start = Color.White.WithAlpha(startAlpha);
        var end = Color.White.WithAlpha(endAlpha);
        new ImageMesh(this, painter, toScreen, start, end, additive: true).Draw();
    }

    // Drawing without blending needs a batch of its own, which is worth it only for many pixels.
    private bool IsLarge(in Matrix3x2 toScreen)
    {
        var areaOnScreen = Math.Abs(toScreen.GetDeterminant()) * Transform.Width * Transform.Height;
        return areaOnScreen > 100_000;
    }
}
