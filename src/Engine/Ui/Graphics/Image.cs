namespace Yorunami.Engine;

/// <summary>A sprite in a rectangle; without one, a plain surface of its colour.</summary>
public class Image : Graphic, ILayoutSource
{
    private static readonly Material Outline = new(Shaders.Whitening);

    public Sprite? Sprite
    {
        get;
        set
        {
            field = value;
            value?.Texture.PrepareIfLarge();
        }
    }
    public ImageMode Mode { get; set; }

    /// <summary>Scales the nine-slice margins, or the tiles. Margins that don't fit shrink by themselves.</summary>
    public float SliceScale { get; set; } = 1;

    /// <summary>The share that is shown, from 0 to 1.</summary>
    public float Fill { get; set => field = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1); } = 1;

    public FillMode FillMode { get; set; }

    /// <summary>Makes a gradient from <see cref="Graphic.Color"/> at the top or left to this colour.</summary>
    public Color? EndColor { get; set; }

    public Axis GradientAxis { get; set; } = Axis.Vertical;

    /// <summary>Adds light to what lies behind instead of covering it.</summary>
    public bool Additive { get; set; }

    /// <summary>Says that the sprite has no transparent pixel, which spares the blending of a large picture.</summary>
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
        // A sprite whose bundle was closed leaves the image empty, not a white box.
        if (Fill <= 0 || Sprite is { IsGone: true } || Sprite?.Texture is { IsGone: true }) return;
        var (start, end) = (Color * brush.Tint, (EndColor ?? Color) * brush.Tint);
        var painter = brush.Painter;
        painter.Material = Material ?? brush.Material;
        painter.Opaque = (Opaque || Sprite is null) && !Additive && start.A >= 1 && end.A >= 1 && IsLarge(toScreen);
        new ImageMesh(this, painter, toScreen, start, end, Additive).Draw();
        painter.Opaque = false;
        if (Sprite?.Light is { } light) painter.Light = PlaceLight.Lerp(painter.Light, light * start.WithAlpha(1), start.A);
        if (brush.Light > 0 && !Additive) DrawLight(painter, toScreen, brush.Light * start.A, brush.Light * end.A);
        painter.Material = null;
    }

    // The same on every colour: light in the image's own colours would change the hue of a pale button.
    private void DrawLight(Painter painter, in Matrix3x2 toScreen, float startAlpha, float endAlpha)
    {
        painter.Material = Sprite is null ? null : Outline;
        var (start, end) = (Color.White.WithAlpha(startAlpha), Color.White.WithAlpha(endAlpha));
        new ImageMesh(this, painter, toScreen, start, end, additive: true).Draw();
    }

    // Switching the blending off breaks the batch, which only pays for many pixels.
    private bool IsLarge(in Matrix3x2 toScreen) =>
        Math.Abs(toScreen.GetDeterminant()) * Transform.Width * Transform.Height > 100_000;
}
