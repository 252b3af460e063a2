namespace Yorunami.Pack;

internal static class WholeFile
{
    /// <summary>Writes beside the file, then renames: no reader ever sees half of it.</summary>
    public static void Write(string file, Action<string> writeDraft)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var draft = $"{file}.{Guid.NewGuid():N}.draft";
        writeDraft(draft);
        File.Move(draft, file, overwrite: true);
    }
}
