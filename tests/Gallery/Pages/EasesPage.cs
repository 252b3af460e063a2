/*
 * Draws a grid of small plots, one for each value of Ease, with the curve as a row of still dots.
 * Over each curve runs a larger dot moved by two tweens, so one can see whether the tweens follow
 * the same curve that Ease.At computes.
 */
namespace Yorunami.Gallery;

/// <summary>The curve of every ease, with a dot that a tween moves along it.</summary>
internal sealed class EasesPage : GalleryPage
{
    private const int Columns = 8, Points = 60;
    private const float Width = 110, Height = 70;
    private static readonly TextStyle Caption = new() { Size = 13, Alignment = TextAlignment.Centre };

    public override float ShotTime => 0.8f;

    public override void Build(SceneObject canvas)
    {
        foreach (var (index, ease) in Enum.GetValues<Ease>().Index())
        {
            var plot = canvas.AddImage("ui/chip", new Rect(12 + index % Columns * 140, 10 + index / Columns * 150, 132, 142)).Owner;
            plot.AddText(ease.ToString(), new Rect(0, 118, 132, 20), Caption);
            // Both ends are included, which makes 61 dots. Without the casts the division would
            // give 0 for all but the last.
            for (var i = 0; i <= Points; i++) AddDot(plot, 2.5f, 0xB7A9F5, (float)i / Points, ease.At((float)i / Points));
            var dot = AddDot(plot, 10, 0x37D6C6, 0, 0);
            // Time runs evenly along x while y follows the ease. Both take 2 seconds, and so the
            // dot stays on the curve.
            dot.TweenAnchoredX(dot.AnchoredPosition.X + Width, 2).Eased(Ease.Linear).Looped();
            dot.TweenAnchoredY(dot.AnchoredPosition.Y + Height, 2).Eased(ease).Looped();
        }
    }

    private static Transform AddDot(SceneObject plot, float size, uint color, float time, float value)
    {
        // Half the size is taken off to centre the dot on its point. Values 0 and 1 lie at y 98
        // and 28, and an ease that overshoots goes beyond them.
        var dot = plot.AddImage("ui/pill", new Rect(11 + time * Width - size / 2, 98 - value * Height - size / 2, size, size));
        dot.Color = Color.FromRgb(color);
        return dot.Transform;
    }
}
