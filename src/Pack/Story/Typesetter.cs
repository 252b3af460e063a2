namespace Yorunami.Pack;

/// <summary>Breaks a line where a speaker would breathe, so that it stands in the two rows of the text box.</summary>
internal static class Typesetter
{
    private const int RowLength = 36, ShortEnoughForOneRow = 20;
    private const string SentenceEnds = "。！？♪", Pauses = "、 …―", NeverFirst = "。、！？♪」…― ";

    public static string Set(ScriptLine line) =>
        string.Join(NovelLine.PageBreak, line.Text.Split(NovelLine.PageBreak).Select(page => SetPage(page, line.Row)));

    private static string SetPage(string page, SourceRow row)
    {
        if (LengthOf(page) <= ShortEnoughForOneRow) return page;
        return Broken(page, SentenceEnds, shortestRow: 4)
            ?? (LengthOf(page) <= RowLength ? page : Broken(page, Pauses + SentenceEnds, shortestRow: 1))
            ?? throw row.Fault($"the line doesn't fit into two rows of {RowLength}; {NovelLine.PageBreak} begins a new page");
    }

    /// <summary>The evenest break after one of the marks, and outside a quotation if there is one.</summary>
    private static string? Broken(string page, string marks, int shortestRow) => (
        from at in Enumerable.Range(1, page.Length - 1)
        let rows = (First: page[..at].TrimEnd(), Second: page[at..])
        where (marks.Contains(rows.First[^1]) || marks.Contains(page[at - 1])) && !NeverFirst.Contains(page[at])
        let lengths = new[] { LengthOf(rows.First), LengthOf(rows.Second) }
        where lengths.Max() <= RowLength && lengths.Min() >= shortestRow
        orderby rows.First.Count('「') > rows.First.Count('」'), lengths.Max()
        select $@"{rows.First}\n{rows.Second}").FirstOrDefault();

    private static int LengthOf(string text) =>
        text.Replace(StoryFiles.PlayerName, new string('名', ProfileLimits.LongestName)).Length;
}
