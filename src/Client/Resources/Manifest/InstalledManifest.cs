namespace Yorunami.Client;

/// <summary>
/// The file that lists what has been downloaded completely: the header, then a line feed and a row for each file.
/// </summary>
internal static class InstalledManifest
{
    public static string File => FileManage.PathFormat(ResFileVersionInfoManage.resFileVersionInfoOldPath);

    public static List<string> Lines() => LinesOf(File);

    /// <summary>The lines of a manifest file after its header; none when it is missing.</summary>
    public static List<string> LinesOf(string file) => FileManage.Exists(file) ? [.. FileManage.ReadLines(file).Skip(1)] : [];

    /// <summary>A line that can't be read, as a kill in mid-write leaves one, only costs that file's download.</summary>
    public static Dictionary<string, MResFileVersionInfo> Read()
    {
        var lines = Lines();
        return TryRead(lines) ?? TryRead(lines.Where(line => TryRead([line]) is not null)) ?? [];
    }

    public static void Append(MResFileVersionInfo row)
    {
        if (!FileManage.Exists(File)) Write([]);
        FileManage.AppendAllText(File, $"\n{row}");
    }

    public static void Write(IEnumerable<string> lines) => FileManage.WriteString(File, TextOf(lines));

    /// <summary>Makes the next update fetch the file again.</summary>
    public static void Forget(string fileName)
    {
        var lines = Lines();
        if (lines.RemoveAll(line => line.Split(',').ElementAtOrDefault(1) == fileName) > 0) Write(lines);
    }

    /// <summary>The same for every file that is gone, or was written to since this list and is no longer whole.</summary>
    public static void ForgetSpoiled()
    {
        var listed = new FileInfo(File).LastWriteTimeUtc;
        foreach (var row in Read().Values.Where(row => IsSpoiled(row, listed)))
        {
            FileManage.DeleteFile(LocalResources.PathOf(row.RelativePath));
            Forget(row.fileName);
        }
    }

    private static bool IsSpoiled(MResFileVersionInfo row, DateTime listed)
    {
        var file = new FileInfo(LocalResources.PathOf(row.RelativePath));
        return !file.Exists || row.isAssetBundle && file.LastWriteTimeUtc >= listed && !PackedBundle.IsIntact(file.FullName);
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
