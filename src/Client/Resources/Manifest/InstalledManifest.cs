namespace Yorunami.Client;

/// <summary>
/// The list of all files that have been downloaded completely. It is stored as a header and a line for each file.
/// </summary>
internal static class InstalledManifest
{
    public static string File => FileManage.PathFormat(ResFileVersionInfoManage.resFileVersionInfoOldPath);

    public static List<string> Lines() => LinesOf(File);

    public static List<string> LinesOf(string file) => FileManage.Exists(file) ? [.. FileManage.ReadLines(file).Skip(1)] : [];

    /// <summary>
    /// The downloaded files, by their hashes. If the program was ended while it wrote a line, that line is left out, and its file
    /// is downloaded again.
    /// </summary>
    public static Dictionary<string, MResFileVersionInfo> Read()
    {
        var lines = Lines();
        if (TryRead(lines) is { } files) return files;

        var readableLines = lines.Where(line => TryRead([line]) is not null);
        return TryRead(readableLines) ?? [];
    }

    public static void Append(MResFileVersionInfo row)
    {
        if (!FileManage.Exists(File)) Write([]);
        FileManage.AppendAllText(File, $"\n{row}");
    }

    public static void Write(IEnumerable<string> lines) => FileManage.WriteString(File, TextOf(lines));

    /// <summary>Removes a file from the list, so that the next update downloads it again.</summary>
    public static void Forget(string fileName)
    {
        const int nameColumn = 1;
        var lines = Lines();
        var removed = lines.RemoveAll(line => line.Split(',').ElementAtOrDefault(nameColumn) == fileName);
        if (removed > 0) Write(lines);
    }

    /// <summary>Deletes damaged files, and removes damaged and missing ones from the list.</summary>
    public static void ForgetSpoiled()
    {
        // This has to be read first, since Forget writes the list anew.
        var listWrittenAt = new FileInfo(File).LastWriteTimeUtc;
        foreach (var row in Read().Values.Where(row => IsSpoiled(row, listWrittenAt)))
        {
            FileManage.DeleteFile(LocalResources.PathOf(row.RelativePath));
            Forget(row.fileName);
        }
    }

    private static bool IsSpoiled(MResFileVersionInfo row, DateTime listWrittenAt)
    {
        var file = new FileInfo(LocalResources.PathOf(row.RelativePath));
        if (!file.Exists) return true;

        // Checking all bundles would take long. Each was intact when it was added to the list, so only those that were written
        // later are checked.
        var isChanged = row.isAssetBundle && file.LastWriteTimeUtc >= listWrittenAt;
        return isChanged && !PackedBundle.IsIntact(file.FullName);
    }

    private static string TextOf(IEnumerable<string> lines) => string.Join('\n', lines.Prepend(MResFileVersionInfo.columns));

    private static Dictionary<string, MResFileVersionInfo>? TryRead(IEnumerable<string> lines)
    {
        try
        {
            return MResFileVersionInfo.ReadAll(TextOf(lines));
        }
        catch (TableException)
        {
            return null;
        }
    }
}
