namespace Yorunami.Engine;

/// <summary>Cuts letters into lines at their gaps. A phrase is only cut when it is too long for a line of its own.</summary>
internal readonly ref struct LineBreaker(ReadOnlySpan<Letter> letters, TextStyle style, float width)
{
    /// <summary>Keeps a text whole in a box of exactly its preferred width, whatever rounding did to that.</summary>
    private const float Tolerance = 0.01f;

    /// <summary>By what share of the box a centred line may miss its even length for the sake of the next better gap.</summary>
    private const float WorthOfGap = 0.15f;

    /// <summary>Evening out looks at the rest of the paragraph for every gap; that is for a few lines, not for pages.</summary>
    private const int MostEvenedLines = 6;

    private readonly ReadOnlySpan<Letter> letters = letters;

    private bool EvensOut => style is { BreaksByPhrase: true, Alignment: TextAlignment.UpperCentre or TextAlignment.Centre
        or TextAlignment.LowerCentre };

    public void Break(List<TextLine> lines)
    {
        lines.Clear();
        var start = 0;
        do
        {
            var end = EvensOut ? EvenEnd(start) : FullEnd(start);
            lines.Add(Measure(start, end));
            start = end;
        }
        while (start < letters.Length);
        if (letters is [.., { CodePoint: '\n' }]) lines.Add(Measure(start, start));
    }

    /// <summary>The end of a line that holds as much as it can.</summary>
    private int FullEnd(int start)
    {
        var overflow = Overflow(start);
        if (EndsParagraph(overflow)) return overflow;
        for (var least = Gap.Phrase; least > Gap.Character; least--)
            if (LastGap(start, overflow, least) is { } gap && FitsWhole(gap, least)) return gap;
        return LastGap(start, overflow, Gap.Character) ?? overflow;
    }

    /// <summary>The end that makes a centred paragraph's lines alike and follows its punctuation, without a line more.</summary>
    private int EvenEnd(int start)
    {
        var best = FullEnd(start);
        if (EndsParagraph(best)) return best;
        var (count, length) = RestOfParagraph(start);
        if (count > MostEvenedLines) return best;
        var highest = float.MinValue;
        for (var end = best; end > start; end--)
        {
            if (letters[end].GapBefore < Gap.Phrase || RestOfParagraph(end).Lines >= count) continue;
            var worth = (int)letters[end].GapBefore * WorthOfGap - Math.Abs(Measure(start, end).Width - length / count) / width;
            if (worth > highest) (best, highest) = (end, worth);
        }
        return best;
    }

    private (int Lines, float Length) RestOfParagraph(int start)
    {
        var (lines, length) = (0, 0f);
        do
        {
            var end = FullEnd(start);
            (lines, length, start) = (lines + 1, length + Measure(start, end).Width, end);
        }
        while (!EndsParagraph(start) && lines <= MostEvenedLines);
        return (lines, length);
    }

    /// <summary>The first letter that has no room in a line from here, or the end of the paragraph.</summary>
    private int Overflow(int start)
    {
        var (x, isFirst) = (0f, true);
        for (var i = start; i < letters.Length; i++)
        {
            var letter = letters[i];
            if (letter.IsHidden) continue;
            if (letter.CodePoint == '\n') return i + 1;
            if (!isFirst && !letter.IsBlank && x + letter.Advance > width + Tolerance) return i;
            (x, isFirst) = (x + letter.Advance + style.Spacing, false);
        }
        return letters.Length;
    }

    private bool EndsParagraph(int end) => end == letters.Length || letters[end - 1].CodePoint == '\n';

    private int? LastGap(int start, int end, Gap least)
    {
        while (start < end && letters[start].IsHidden) start++;
        for (var i = end; i > start; i--)
            if (letters[i].GapBefore >= least) return i;
        return null;
    }

    private bool FitsWhole(int start, Gap least) =>
        Overflow(start) is var overflow && (EndsParagraph(overflow) || LastGap(start, overflow, least) is not null);

    private TextLine Measure(int start, int end)
    {
        var wasWrapped = !EndsParagraph(end);
        var (x, reached, size) = (0f, 0f, 0f);
        foreach (var letter in letters[start..end])
        {
            if (letter.IsHidden || letter.CodePoint == '\n') continue;
            if (!wasWrapped || !letter.IsBlank) reached = x + letter.Advance;
            x += letter.Advance + style.Spacing;
            size = Math.Max(size, letter.Size);
        }
        return new TextLine(start, end, reached, size > 0 ? size : style.Size);
    }
}
