namespace Yorunami.Pack;

/// <summary>
/// Makes the rows of the sound table for the voices, so that tables can name a voice's lines. The other rows are written by hand.
/// </summary>
internal static class VoiceCues
{
    public const string Table = "InitLoad/sound", Voices = "Sound/voices";

    // Above the ids of the rows that are written by hand.
    private const int FirstId = 1001;

    // The cells from PlayModeSingle to Loop. The comment at the top of sound.csv explains their values.
    private const string PlaySettings = "3,1,0.5,10,0,1.0,False";

    // The lines that tables name: the unit's name as a tune, the name of its skill, and its greeting.
    private static readonly string[] Lines = ["sign", "skill", "greeting"];

    /// <summary>The name of the cue for a voice's line, such as "minamo-skill".</summary>
    public static string NameOf(string speaker, string line) => $"{speaker}-{line}";

    public static string RowsOf(ContentTree content)
    {
        var files = Lines.SelectMany(line => content.Files(Voices, line + ".ogg"));
        return string.Concat(files.Select((file, place) =>
        {
            var speaker = ResourcePaths.NameOf(ResourcePaths.FolderOf(file));
            var line = Path.GetFileNameWithoutExtension(file);
            return $"{FirstId + place},{NameOf(speaker, line)},{speaker}/{line},{PlaySettings}\n";
        }));
    }
}
