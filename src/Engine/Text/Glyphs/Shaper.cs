using System.Runtime.InteropServices;
using HarfBuzzSharp;

namespace Yorunami.Engine;

/// <summary>
/// Lets HarfBuzz choose the glyphs of letters and kern them. Every letter keeps its place in the list: where several become one
/// glyph, as a kana and its combining mark do, the first takes it and the others stay without shape and width.
/// </summary>
internal static class Shaper
{
    // Without ligatures a caret can stand between any two Latin letters, and a hook can colour each.
    private static readonly Feature[] Plain = [Feature.Parse("-liga"), Feature.Parse("-clig")];
    private static readonly Feature[] Proportional = [.. Plain, Feature.Parse("palt")];
    private static readonly Language Japanese = new("ja");

    [ThreadStatic] private static HarfBuzzSharp.Buffer? kept;

    public static void Shape(Span<Letter> letters, bool proportional)
    {
        while (!letters.IsEmpty)
        {
            var run = letters[..LengthOfRun(letters)];
            if (run[0].Glyph?.Face is { Shaping: not null } face) ShapeRun(run, face, proportional ? Proportional : Plain);
            letters = letters[run.Length..];
        }
    }

    /// <summary>A run has one typeface and one size; a change of colour doesn't end it.</summary>
    private static int LengthOfRun(ReadOnlySpan<Letter> letters)
    {
        var (face, size, length) = (letters[0].Glyph?.Face, letters[0].Size, 1);
        if (face is null) return 1;
        while (length < letters.Length && letters[length] is var next
            && (next.IsHidden || (next.Glyph?.Face == face && next.Size == size)))
        {
            length++;
        }

        return length;
    }

    private static unsafe void ShapeRun(Span<Letter> run, Typeface face, Feature[] features)
    {
        var buffer = BufferOf(run);
        fixed (Feature* first = features) hb_shape(face.Shaping!.Handle, buffer.Handle, first, features.Length);
        var shapes = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        // A letter that falls into several glyphs has no room for them here; unshaped, the run still reads.
        for (var i = 1; i < shapes.Length; i++)
            if (shapes[i].Cluster == shapes[i - 1].Cluster) return;

        var unit = run[0].Size / Typeface.Em;
        foreach (ref var letter in run) letter = letter with { Glyph = null, Advance = 0 };
        for (var i = 0; i < shapes.Length; i++)
        {
            ref var letter = ref run[(int)shapes[i].Cluster];
            letter = letter with
            {
                Glyph = face.GlyphAt((ushort)shapes[i].Codepoint),
                Advance = places[i].XAdvance * unit,
                Offset = new Vector2(places[i].XOffset, places[i].YOffset) / Typeface.Em,
            };
        }
    }

    private static HarfBuzzSharp.Buffer BufferOf(ReadOnlySpan<Letter> run)
    {
        var buffer = kept ??= new HarfBuzzSharp.Buffer { ClusterLevel = ClusterLevel.Characters };
        buffer.ClearContents();
        (buffer.ContentType, buffer.Direction, buffer.Language) = (ContentType.Unicode, Direction.LeftToRight, Japanese);
        for (var i = 0; i < run.Length; i++)
            if (!run[i].IsHidden) buffer.Add(run[i].CodePoint, i);
        buffer.GuessSegmentProperties();
        return buffer;
    }

    // The library's own call copies the features, and a counter that runs would allocate in every frame.
    [DllImport("libHarfBuzzSharp", CallingConvention = CallingConvention.Cdecl)]
    private static extern unsafe void hb_shape(nint font, nint buffer, Feature* features, int count);
}
