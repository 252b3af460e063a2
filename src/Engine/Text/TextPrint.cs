using System.Runtime.InteropServices;

namespace Yorunami.Engine;

/// <summary>The finished quads of a text. Most texts stand still, so the same quads are drawn frame after frame.</summary>
internal sealed class TextPrint
{
    // The most letters that are drawn in one call. The painter skips a call if a mask hides all its letters. So the hidden part
    // of a long text costs little.
    private const int LettersPerRun = 32;

    private readonly List<Vertex> corners = [];
    private readonly List<(Texture Page, int CornerCount)> runs = [];
    private (object Glyphs, Matrix3x2 ToScreen, Color Tint)? made;

    /// <summary>Whether the quads were made for this place and tint, and their glyphs are still in the cache.</summary>
    public bool IsMadeFor(Painter painter, in Matrix3x2 toScreen, Color tint)
    {
        if (made is not { } last || !ReferenceEquals(last.Glyphs, painter.Glyphs.Edition)) return false;
        return last.ToScreen == toScreen && last.Tint == tint;
    }

    /// <summary>
    /// Removes all quads. To be called whenever the text has changed, since <see cref="IsMadeFor"/> doesn't compare texts.
    /// </summary>
    public void Clear()
    {
        corners.Clear();
        runs.Clear();
        made = null;
    }

    public void Add(Texture page, ReadOnlySpan<Vertex> letter)
    {
        var continuesRun = runs is [.., var last] && last.Page == page && last.CornerCount < LettersPerRun * letter.Length;
        if (!continuesRun) runs.Add((page, 0));
        CollectionsMarshal.AsSpan(runs)[^1].CornerCount += letter.Length;
        corners.AddRange(letter);
    }

    /// <summary>Notes that the quads are complete, and so can be drawn again at the same place and with the same tint.</summary>
    public void Keep(Painter painter, in Matrix3x2 toScreen, Color tint) => made = (painter.Glyphs.Edition, toScreen, tint);

    public void Draw(Painter painter)
    {
        var rest = CollectionsMarshal.AsSpan(corners);
        foreach (var (page, cornerCount) in runs)
        {
            painter.Quads(page, rest[..cornerCount]);
            rest = rest[cornerCount..];
        }
    }
}
