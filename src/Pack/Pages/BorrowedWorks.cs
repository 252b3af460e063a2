namespace Yorunami.Pack;

/// <summary>What others have made, as the lines of a table. It stands in the notices, beside the licences.</summary>
internal static class BorrowedWorks
{
    /// <summary>The line of a text that the table takes the place of.</summary>
    public const string Placeholder = "{borrowed}";

    private const string Notices = "../../NOTICES.md";
    private const int ColumnsShown = 3;

    public static IEnumerable<string> Rows(ContentTree content)
    {
        var rows = content.ReadText(Notices).Split('\n').Where(line => line.StartsWith("| "))
            .Select(line => string.Join('|', line.Trim('|').Split('|', StringSplitOptions.TrimEntries).Take(ColumnsShown)));
        return rows.Select((row, index) => index == 0 ? "!" + row : row);
    }
}
