namespace Yorunami.Engine;

/// <summary>Something that is drawn on a canvas and can be touched, even when it is transparent.</summary>
public abstract class Graphic : Component
{
    public Color Color { get; set; } = Color.White;

    public float Alpha { get => Color.A; set => Color = Color.WithAlpha(value); }

    /// <summary>A second alpha, with which the graphic can be hidden while something else animates its colour.</summary>
    public float RendererAlpha { get; set; } = 1;

    public bool Touchable { get; set; } = true;

    public float TouchMargin { get; set; }

    /// <summary>The rectangle in which the drawing stays, in the object's own space.</summary>
    protected virtual Rect Bounds => Transform.Rect;

    protected virtual bool IsClear => Color.A <= 0;

    public Tween TweenColor(Color end, float seconds) => Tween.To(this, () => Color, value => Color = value, end, seconds);

    public Tween TweenAlpha(float end, float seconds) => Tween.To(this, () => Alpha, value => Alpha = value, end, seconds);

    internal void DrawIfSeen(Brush brush)
    {
        if (IsClear || RendererAlpha <= 0) return;
        var toScreen = brush.ToScreen(Transform);
        if (Bounds.Through(toScreen).Intersect(brush.Clip) is not { Width: > 0, Height: > 0 }) return;
        brush.Tint = brush.Tint.WithAlpha(brush.Tint.A * RendererAlpha);
        Draw(brush, toScreen);
    }

    /// <summary>
    /// Draws the graphic. The brush's tint already contains <see cref="RendererAlpha"/> and the tints of groups and controls on
    /// this object and its parents, but not <see cref="Color"/>.
    /// </summary>
    protected abstract void Draw(in Brush brush, in Matrix3x2 toScreen);
}
