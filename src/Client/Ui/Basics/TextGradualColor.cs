namespace Yorunami.Client;

/// <summary>
/// A text filled with a gradient, either within each character or across the whole text. Of the text's own colour only the
/// alpha counts.
/// </summary>
[Unused("No text runs through two colours")]
public class TextGradualColor : Text
{
    public Color m_startColor { get; set => Change(ref field, value); } = Color.White;
    public Color m_endColor { get; set => Change(ref field, value); } = Color.White;

    /// <summary>Whether the gradient runs from left to right, and not from top to bottom.</summary>
    public bool m_gradualDirX { get; set => Change(ref field, value); } = true;

    /// <summary>Whether each character has the whole gradient.</summary>
    public bool m_wordMode { get; set => Change(ref field, value); } = true;

    /// <summary>How far a gradient across the whole text is shifted towards the start colour, from 0 to 1.</summary>
    public float m_gradualLimit { get; set => Change(ref field, value); }

    protected override void OnArranged(Span<CharacterQuad> quads)
    {
        if (quads.IsEmpty) return;

        var first = quads[0].Box;
        var last = quads[^1].Box;
        var (from, to) = m_gradualDirX ? (first.X, last.Max.X) : (first.Max.Y, last.Y);
        foreach (ref var quad in quads)
        {
            var (near, far) = m_gradualDirX ? (quad.Box.X, quad.Box.Max.X) : (quad.Box.Max.Y, quad.Box.Y);

            // If RunsAcross is true, Top is the left colour, and Foot the right one.
            quad.TopColor = m_wordMode ? m_startColor : ColorAt(near, from, to);
            quad.FootColor = m_wordMode ? m_endColor : ColorAt(far, from, to);
            quad.RunsAcross = m_gradualDirX;
        }
    }

    private Color ColorAt(float place, float from, float to)
    {
        var length = Math.Max(Math.Abs(to - from), 1);
        var shareBehind = Math.Abs(place - to) / length;
        var share = 1 - m_gradualLimit - shareBehind;
        return Color.Lerp(m_startColor, m_endColor, Math.Clamp(share, 0, 1));
    }

    private void Change<T>(ref T setting, T value)
    {
        setting = value;
        Rearrange();
    }
}
