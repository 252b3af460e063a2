namespace Yorunami.Pack;

/// <summary>Nothing that the game or its townspeople say is masked when a player writes it.</summary>
internal static class ForbiddenWordCheck
{
    private const string List = $"{MasterTables.HandWrittenFolder}/Master/m_ngword.csv";

    public static void Run(ContentTree content)
    {
        var words = new ForbiddenWords(SourceRow.ReadAll(List, content.ReadText(List)).Select(row => row["words"]));
        foreach (var file in new[] { WorldSources.Folder, MasterTables.HandWrittenFolder }
            .SelectMany(folder => content.Files(folder, "*.csv")).Where(file => file != List))
        {
            foreach (var (line, text) in content.ReadText(file).Split('\n').Index())
            {
                if (words.FindIn(text) is { } word) throw new ContentException(file, line + 1, $"{List} forbids '{word}'");
            }
        }
    }
}
