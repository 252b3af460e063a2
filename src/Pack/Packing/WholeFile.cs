namespace Yorunami.Pack;

internal static class WholeFile
{
    /// <summary>Writes a file by renaming a finished draft. So nobody ever reads half a file.</summary>
    public static void Write(string file, Action<string> writeDraft)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var draft = $"{file}.{Guid.NewGuid():N}.draft";
        writeDraft(draft);
        File.Move(draft, file, overwrite: true);
    }
}
