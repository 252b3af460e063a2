namespace Yorunami.Pack;

/// <summary>
/// Checks that no text of the game has a forbidden word in it. Otherwise players could not write in the chat what the game itself
/// says.
/// </summary>
internal static class ForbiddenWordCheck
{
    private const string List = $"{MasterTables.HandWrittenFolder}/Master/m_ngword.csv";

    public static void Run(ContentTree content)
    {
        var words = new ForbiddenWords(SourceRow.ReadAll(List, content.ReadText(List)).Select(row => row["words"]));
        var files = content.Files(WorldSources.Folder, "*.csv").Concat(content.Files(MasterTables.HandWrittenFolder, "*.csv"));
        foreach (var file in files.Where(file => file != List))
        {
            foreach (var (line, text) in content.ReadText(file).Split('\n').Index())
            {
                if (words.FindIn(text) is { } word) throw new ContentException(file, line + 1, $"{List} forbids '{word}'");
            }
        }
    }
}
