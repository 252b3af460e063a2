namespace Yorunami.Pack;

/// <summary>Divides a line between the two rows of the text box, at a point where a speaker would breathe.</summary>
internal static class Typesetter
{
    private const int RowLength = 36, ShortEnoughForOneRow = 20;
    private const string SentenceEnds = "。！？♪", Pauses = "、 …―";
    private const string NeverFirstInRow = "。、！？♪」…― ";

    public static string Set(ScriptLine line) =>
        string.Join(NovelLine.PageBreak, line.Text.Split(NovelLine.PageBreak).Select(page => SetPage(page, line.Row)));

    private static string SetPage(string page, SourceRow source)
    {
        if (LengthOf(page) <= ShortEnoughForOneRow) return page;

        // The end of a sentence is the best place, unless this leaves a row with only a few letters. Otherwise one row is better
        // than a break at a mere pause.
        if (InTwoRows(page, SentenceEnds, shortestRow: 4) is { } sentences) return sentences;
        if (LengthOf(page) <= RowLength) return page;
        return InTwoRows(page, Pauses + SentenceEnds, shortestRow: 1)
            ?? throw source.Fault($"the line doesn't fit into two rows of {RowLength}; {NovelLine.PageBreak} begins a new page");
    }

    // The page in two rows, with the two characters \n between them, or null if no break is possible. The page is broken after
    // one of the marks, and if possible not within a quotation. Of the breaks that remain, the most even one is taken.
    private static string? InTwoRows(string page, string marks, int shortestRow)
    {
        var breaks =
            from at in Enumerable.Range(1, page.Length - 1)
            let first = page[..at].TrimEnd()
            let second = page[at..]

            // The break comes after a mark, or after the blanks that follow one. A blank can be a mark too.
            where marks.Contains(first[^1]) || marks.Contains(page[at - 1])
            where !NeverFirstInRow.Contains(second[0])
            let longer = Math.Max(LengthOf(first), LengthOf(second))
            let shorter = Math.Min(LengthOf(first), LengthOf(second))
            where longer <= RowLength && shorter >= shortestRow
            let isInQuotation = first.Count('「') > first.Count('」')
            orderby isInQuotation, longer
            select $@"{first}\n{second}";
        return breaks.FirstOrDefault();
    }

    // The player's name counts as if it were as long as possible.
    private static int LengthOf(string text) =>
        text.Replace(StoryFiles.PlayerName, new string('名', ProfileLimits.LongestName)).Length;
}
