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
    private (object Edition, Matrix3x2 ToScreen, Color Tint)? madeFor;

    /// <summary>Whether the quads were made for this place and tint, and their glyphs are still in the cache.</summary>
    public bool IsMadeFor(Painter painter, in Matrix3x2 toScreen, Color tint)
    {
        if (madeFor is not { } last || !ReferenceEquals(last.Edition, painter.Glyphs.Edition)) return false;
        return last.ToScreen == toScreen && last.Tint == tint;
    }

    /// <summary>
    /// Removes all quads. To be called whenever the text has changed, since <see cref="IsMadeFor"/> doesn't compare texts.
    /// </summary>
    public void Clear()
    {
        corners.Clear();
        runs.Clear();
        madeFor = null;
    }

    public void Add(Texture page, ReadOnlySpan<Vertex> letterCorners)
    {
        var continuesRun = runs is [.., var last] && last.Page == page && last.CornerCount < LettersPerRun * letterCorners.Length;
        if (!continuesRun) runs.Add((page, 0));
        CollectionsMarshal.AsSpan(runs)[^1].CornerCount += letterCorners.Length;
        corners.AddRange(letterCorners);
    }

    /// <summary>Notes that the quads are complete, and so can be drawn again at the same place and with the same tint.</summary>
    public void MarkComplete(Painter painter, in Matrix3x2 toScreen, Color tint) =>
        madeFor = (painter.Glyphs.Edition, toScreen, tint);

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
