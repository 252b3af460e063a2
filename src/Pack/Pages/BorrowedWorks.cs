namespace Yorunami.Pack;

/// <summary>Lists what others have made and the game uses, as the rows of a table. They come from NOTICES.md.</summary>
internal static class BorrowedWorks
{
    /// <summary>The line of a text in whose place this table is shown.</summary>
    public const string Placeholder = "{borrowed}";

    private const string Notices = "../../NOTICES.md";
    private const int ColumnsShown = 3;

    public static IEnumerable<string> Rows(ContentTree content)
    {
        var rows = content.ReadText(Notices).Split('\n').Where(line => line.StartsWith("| "))
            .Select(line => string.Join('|', line.Trim('|').Split('|', StringSplitOptions.TrimEntries).Take(ColumnsShown)));

        // The first row has the columns' names, which is what "!" says.
        return rows.Select((row, index) => index == 0 ? "!" + row : row);
    }
}
