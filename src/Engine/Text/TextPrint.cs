using System.Runtime.InteropServices;

namespace Yorunami.Engine;

/// <summary>The finished quads of a text. Most texts stand still, so that they serve again in the next frames.</summary>
internal sealed class TextPrint
{
    /// <summary>Longer runs would draw much of a text that a mask hides.</summary>
    private const int LettersARun = 32;

    private readonly List<Vertex> corners = [];
    private readonly List<(Texture Page, int Length)> runs = [];
    private (object Glyphs, Matrix3x2 ToScreen, Color Tint)? made;

    public bool IsOf(Painter painter, in Matrix3x2 toScreen, Color tint) =>
        made is { } last && ReferenceEquals(last.Glyphs, painter.Glyphs.Edition) && last.ToScreen == toScreen && last.Tint == tint;

    public void Clear()
    {
        corners.Clear();
        runs.Clear();
        made = null;
    }

    public void Add(Texture page, ReadOnlySpan<Vertex> letter)
    {
        if (runs.Count == 0 || runs[^1].Page != page || runs[^1].Length >= LettersARun * letter.Length) runs.Add((page, 0));
        CollectionsMarshal.AsSpan(runs)[^1].Length += letter.Length;
        corners.AddRange(letter);
    }

    /// <summary>Nothing is missing, so that the print stays good for the same place and tint.</summary>
    public void Keep(Painter painter, in Matrix3x2 toScreen, Color tint) => made = (painter.Glyphs.Edition, toScreen, tint);

    public void Draw(Painter painter)
    {
        var rest = CollectionsMarshal.AsSpan(corners);
        foreach (var (page, length) in runs)
        {
            painter.Quads(page, rest[..length]);
            rest = rest[length..];
        }
    }
}
