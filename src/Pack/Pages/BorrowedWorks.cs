namespace Yorunami.Pack;

/// <summary>
/// Makes the table of the fonts, libraries and other works of others that the game uses, from the tables in NOTICES.md.
/// </summary>
internal static class BorrowedWorks
{
    public const string Placeholder = "{borrowed}";

    private const string Notices = "../../NOTICES.md";
    private const int ColumnsShown = 3;

    public static IEnumerable<string> Rows(ContentTree content)
    {
        // The line of dashes below the headings has no blank after its first "|", so it is left out.
        var rows = content.ReadText(Notices).Split('\n').Where(line => line.StartsWith("| "))
            .Select(line => string.Join('|', line.Trim('|').Split('|', StringSplitOptions.TrimEntries).Take(ColumnsShown)));

        // The first row has the columns' names. A "!" marks it as such.
        return rows.Select((row, index) => index == 0 ? "!" + row : row);
    }
}
