using System.Runtime.InteropServices;
using HarfBuzzSharp;

namespace Yorunami.Engine;

/// <summary>
/// Lets HarfBuzz choose the glyphs of letters and the distances between them. Every letter keeps its place in the list. Several
/// letters may become one glyph, as a kana and its combining mark do: then the first letter has the glyph, and the others have no
/// shape and no width.
/// </summary>
internal static class Shaper
{
    // Ligatures are switched off. So a caret can stand between any two Latin letters, and each letter can have its own colour.
    private static readonly Feature[] Plain = [Feature.Parse("-liga"), Feature.Parse("-clig")];

    // The font's feature "palt" makes kana and punctuation as narrow as their shapes.
    private static readonly Feature[] Proportional = [.. Plain, Feature.Parse("palt")];
    private static readonly Language Japanese = new("ja");

    [ThreadStatic] private static HarfBuzzSharp.Buffer? reusedBuffer;

    public static void Shape(Span<Letter> letters, bool proportional)
    {
        while (!letters.IsEmpty)
        {
            var run = letters[..LengthOfRun(letters)];
            if (run[0].Glyph?.Face is { Shaping: not null } face) ShapeRun(run, face, proportional ? Proportional : Plain);
            letters = letters[run.Length..];
        }
    }

    // How many of the first letters have the same typeface and size, and so are shaped together.
    private static int LengthOfRun(ReadOnlySpan<Letter> letters)
    {
        var face = letters[0].Glyph?.Face;
        if (face is null) return 1;

        for (var length = 1; length < letters.Length; length++)
        {
            var next = letters[length];
            var belongs = next.IsHidden || (next.Glyph?.Face == face && next.Size == letters[0].Size);
            if (!belongs) return length;
        }

        return letters.Length;
    }

    private static unsafe void ShapeRun(Span<Letter> run, Typeface face, Feature[] features)
    {
        var buffer = BufferOf(run);
        fixed (Feature* first = features) hb_shape(face.Shaping!.Handle, buffer.Handle, first, features.Length);
        var shapes = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();

        // A letter has room for only one glyph. If any letter needs several, the whole run stays unshaped. It is still readable.
        for (var i = 1; i < shapes.Length; i++)
            if (shapes[i].Cluster == shapes[i - 1].Cluster) return;

        var unit = run[0].Size / Typeface.Em;
        foreach (ref var letter in run) letter = letter with { Glyph = null, Advance = 0 };
        for (var i = 0; i < shapes.Length; i++)
        {
            // HarfBuzz has replaced the character's code point by the glyph's id.
            var glyphId = (ushort)shapes[i].Codepoint;
            ref var letter = ref run[(int)shapes[i].Cluster];
            letter = letter with
            {
                Glyph = face.GlyphAt(glyphId),
                Advance = places[i].XAdvance * unit,

                // TextPen multiplies the offset by the height that the letter has when it is drawn.
                Offset = new Vector2(places[i].XOffset, places[i].YOffset) / Typeface.Em,
            };
        }
    }

    private static HarfBuzzSharp.Buffer BufferOf(ReadOnlySpan<Letter> run)
    {
        var buffer = reusedBuffer ??= new HarfBuzzSharp.Buffer { ClusterLevel = ClusterLevel.Characters };
        buffer.ClearContents();
        buffer.ContentType = ContentType.Unicode;
        buffer.Direction = Direction.LeftToRight;
        buffer.Language = Japanese;
        for (var i = 0; i < run.Length; i++)
            if (!run[i].IsHidden) buffer.Add(run[i].CodePoint, i);

        // Direction and language are set, so only the script is guessed.
        buffer.GuessSegmentProperties();
        return buffer;
    }

    // The library's own method copies the features at each call. While a number on the screen counts up, its text is shaped in
    // every frame, so the copies would make garbage in every frame.
    [DllImport("libHarfBuzzSharp", CallingConvention = CallingConvention.Cdecl)]
    private static extern unsafe void hb_shape(nint font, nint buffer, Feature* features, int count);
}
