namespace Yorunami.Engine;

/// <summary>Fades and tints its object with everything below it. An object that is faded out can still be touched.</summary>
public sealed class AlphaGroup : CanvasGroupStyle
{
    private static readonly Material Colourless = new(Shaders.Grey);

    public float Alpha { get; set; } = 1;
    public Color Tint { get; set; } = Color.White;

    /// <summary>Whether images are drawn in grey, before the tint colours them.</summary>
    public bool Grey { get; set; }

    /// <summary>
    /// Whether the objects of the group can be touched. Off while they disappear, so that touches reach what lies behind.
    /// </summary>
    public bool TakesTouches { get; set; } = true;

    public Tween TweenAlpha(float end, float seconds) => Tween.To(this, () => Alpha, value => Alpha = value, end, seconds);

    internal override void Apply(ref Brush brush)
    {
        brush.Tint *= Tint.WithAlpha(Tint.A * Math.Clamp(Alpha, 0, 1));
        if (Grey) brush.Material = Colourless;
    }
}
