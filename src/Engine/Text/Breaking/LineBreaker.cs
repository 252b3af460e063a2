namespace Yorunami.Engine;

/// <summary>Cuts letters into lines at their gaps. A phrase is only cut when it is too long for a line of its own.</summary>
internal readonly ref struct LineBreaker(ReadOnlySpan<Letter> letters, TextStyle style, float width)
{
    // How far a line may exceed the width. A text must fit a box of exactly its preferred width, in spite of rounding.
    private const float Tolerance = 0.01f;

    // A centred line may be this much longer or shorter than the average if it then ends at a gap of the next better kind. The
    // value is a share of the width.
    private const float WorthOfGap = 0.15f;

    // The lines of a paragraph get about the same length only if there are at most this many. To find the best end of a line, the
    // rest of the paragraph is broken anew for each possible end. For a whole page that would take too long.
    private const int MostEvenedLines = 6;

    // A copy, because the other members can't use a constructor's parameter that is a span.
    private readonly ReadOnlySpan<Letter> letters = letters;

    private bool EvensOut => style is { BreaksByPhrase: true, Alignment: TextAlignment.UpperCentre or TextAlignment.Centre
        or TextAlignment.LowerCentre };

    public void Break(List<TextLine> lines)
    {
        lines.Clear();
        var start = 0;
        do
        {
            var end = EvensOut ? EvenEnd(start) : EndOfFullLine(start);
            lines.Add(Measure(start, end));
            start = end;
        }
        while (start < letters.Length);

        // Behind a line break at the end of the text there is one more line, which is empty.
        if (letters is [.., { CodePoint: '\n' }]) lines.Add(Measure(start, start));
    }

    private int EndOfFullLine(int start)
    {
        var overflow = Overflow(start);
        if (EndsParagraph(overflow)) return overflow;

        return LastUsefulGap(start, overflow, Gap.Phrase)
            ?? LastUsefulGap(start, overflow, Gap.Word)
            ?? LastGap(start, overflow, Gap.Character)
            ?? overflow;
    }

    // The last gap between two phrases or words. Null if what follows the gap is too long for a whole line. Such a phrase or word
    // has to be cut in any case, so it begins in this line.
    private int? LastUsefulGap(int start, int end, Gap least) =>
        LastGap(start, end, least) is { } gap && FitsWhole(gap, least) ? gap : null;

    // The end of a line in a centred paragraph. The lines get about the same length and end at good gaps, but there are no more
    // lines than if each line were filled.
    private int EvenEnd(int start)
    {
        var best = EndOfFullLine(start);
        if (EndsParagraph(best)) return best;
        var (lineCount, length) = RestOfParagraph(start);
        if (lineCount > MostEvenedLines) return best;

        var averageWidth = length / lineCount;
        var highestWorth = float.MinValue;
        for (var end = best; end > start; end--)
        {
            var gap = letters[end].GapBefore;
            if (gap < Gap.Phrase) continue;

            // If the line ended here, the paragraph would have more lines than it needs.
            if (RestOfParagraph(end).Lines >= lineCount) continue;

            var unevenness = Math.Abs(Measure(start, end).Width - averageWidth) / width;
            var worth = (int)gap * WorthOfGap - unevenness;
            if (worth <= highestWorth) continue;

            best = end;
            highestWorth = worth;
        }
        return best;
    }

    // How many lines the rest of the paragraph takes, and how long they are together. Counting stops once there are too many
    // lines to even out.
    private (int Lines, float Length) RestOfParagraph(int start)
    {
        var lines = 0;
        var length = 0f;
        do
        {
            var end = EndOfFullLine(start);
            lines++;
            length += Measure(start, end).Width;
            start = end;
        }
        while (!EndsParagraph(start) && lines <= MostEvenedLines);
        return (lines, length);
    }

    // The first letter that has no room in a line from here, or the end of the paragraph.
    private int Overflow(int start)
    {
        var x = 0f;
        var isFirst = true;
        for (var i = start; i < letters.Length; i++)
        {
            var letter = letters[i];
            if (letter.IsHidden) continue;
            if (letter.CodePoint == '\n') return i + 1;
            if (!isFirst && !letter.IsBlank && x + letter.Advance > width + Tolerance) return i;
            x += letter.Advance + style.Spacing;
            isFirst = false;
        }
        return letters.Length;
    }

    private bool EndsParagraph(int end) => end == letters.Length || letters[end - 1].CodePoint == '\n';

    private int? LastGap(int start, int end, Gap least)
    {
        // The gap before the first visible letter doesn't count, since the line would be empty.
        while (start < end && letters[start].IsHidden) start++;
        for (var i = end; i > start; i--)
            if (letters[i].GapBefore >= least) return i;
        return null;
    }

    // Whether a single line has room for the phrase or word that begins here: for everything up to the next gap of this kind.
    private bool FitsWhole(int start, Gap least)
    {
        var overflow = Overflow(start);
        return EndsParagraph(overflow) || LastGap(start, overflow, least) is not null;
    }

    // Blanks at the end of a wrapped line don't count.
    private TextLine Measure(int start, int end)
    {
        var wasWrapped = !EndsParagraph(end);
        float x = 0, reached = 0, size = 0;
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
