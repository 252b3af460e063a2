using System.Text;

namespace Yorunami.Client;

/// <summary>
/// Compares the server's manifest with the installed one: is an update due, what is to fetch, what is obsolete.
/// </summary>
public sealed partial class ResFileVersionInfoManage
{
    public const string resFileVersionInfoPath = ResourcePaths.Manifest;
    public const string resFileVersionInfoOldPath = "MasterCsvs/ResFileVersionInfoOld.csv";

    /// <summary>The files that the player may do without.</summary>
    public const ResourceType filterType = ResourceType.NovraVoice;

    private const string VoicePreference = "FilterNovraSound";
    private const int NotAsked = -1;

    private static readonly PerHost<long> VoiceBytes = new();
    private static readonly PerHost<long> PresentVoiceBytes = new();

    private Dictionary<string, MResFileVersionInfo> serverRows = [], resFileVersionInfoOldHash = [];

    /// <summary>The server's rows; after a diff, only those that are not installed.</summary>
    private Dictionary<string, MResFileVersionInfo>? resFileVersionInfoNewHash;

    /// <summary>
    /// The bytes of story voices on the server, and those counted as present: the settings offer the difference.
    /// </summary>
    public static long totalNovraSoundFileSize => VoiceBytes.Value;

    /// <inheritdoc cref="totalNovraSoundFileSize"/>
    public static long curNovraSoundFileSize => PresentVoiceBytes.Value;

    private static string DownloadedFile => FileManage.PathFormat(resFileVersionInfoPath);

    public static bool IsSetDownloadNovraSound() => Preferences.GetInt(VoicePreference, NotAsked) >= 0;

    public static bool IsDownloadNovraSound() => Preferences.GetInt(VoicePreference, NotAsked) > 0;

    public static void SetDownloadNovraSound(bool isWanted)
    {
        Preferences.SetInt(VoicePreference, isWanted ? 1 : 0);
        Preferences.Save();
    }

    public bool CheckExistsResFileVersionInfoFile() => FileManage.Exists(DownloadedFile);

    public void InitResFileVersionInfoNewHash()
    {
        if (resFileVersionInfoNewHash is null && FileManage.ReadString(DownloadedFile) is { Length: > 0 } text) Adopt(text);
    }

    public void InitResFileVersionInfoOldHash() => resFileVersionInfoOldHash = InstalledManifest.Read();

    public string GetResFileVersionInfoPathHash() =>
        HashOf(InstalledManifest.LinesOf(DownloadedFile).Where(line => !string.IsNullOrWhiteSpace(line)));

    /// <summary>Also rids the installed manifest of blank and repeated lines.</summary>
    public string GetResFileVersionInfoOldPathHash()
    {
        var lines = InstalledManifest.Lines();
        var kept = lines.Where(line => !string.IsNullOrWhiteSpace(line)).DistinctBy(line => line.Trim()).ToList();
        if (kept.Count < lines.Count) InstalledManifest.Write(kept);
        return HashOf(kept);
    }

    /// <summary>The hash of the server's manifest without the optional voices, whose size it also adds up.</summary>
    public string FilterNewHash()
    {
        InitResFileVersionInfoNewHash();
        var rows = (resFileVersionInfoNewHash ?? []).Values.ToLookup(IsOptionalVoice);
        VoiceBytes.Value = rows[true].Sum(row => (long)row.size);
        return HashOf(rows[false].Select(row => row.ToString()));
    }

    /// <summary>Whether an update is due. For the tutorial this runs the diff, which deletes obsolete files.</summary>
    public bool CheckIsUpdate(bool isTutorial)
    {
        if (isTutorial && GetDownloadFileInfoList(isFilterTutorial: true, isDeleteResFileVersionInfoOldHash: false) is [])
            return false;
        var installed = GetResFileVersionInfoOldPathHash();
        var differs = GetResFileVersionInfoPathHash() != installed;
        if (differs && IsSetDownloadNovraSound()) return FilterNewHash() != installed;
        PresentVoiceBytes.Value = totalNovraSoundFileSize;
        return differs;
    }

    /// <summary>The rows to download. With exactly one of the two flags set, obsolete files are deleted on the way.</summary>
    public List<MResFileVersionInfo> GetDownloadFileInfoList(bool isFilterTutorial, bool isDeleteResFileVersionInfoOldHash)
    {
        InitResFileVersionInfoNewHash();
        if (resFileVersionInfoNewHash is null) return [];
        InitResFileVersionInfoOldHash();
        var isCurrent = resFileVersionInfoOldHash.Values.ToLookup(IsCurrent);
        foreach (var row in isCurrent[true]) resFileVersionInfoNewHash.Remove(row.hashCode);
        if (isFilterTutorial != isDeleteResFileVersionInfoOldHash)
            DeleteObsoleteFile([.. isCurrent[false]], [.. isCurrent[true].Select(row => serverRows[row.hashCode])]);

        var declinesVoices = IsSetDownloadNovraSound() && !IsDownloadNovraSound();
        return resFileVersionInfoNewHash.Values
            .Where(row => row.isTutorial || !isFilterTutorial)
            .Where(row => !(declinesVoices && IsOptionalVoice(row)))
            .ToList();
    }

    /// <summary>
    /// Deletes the obsolete files, and leaves the installed manifest with the kept rows as the server writes them now.
    /// </summary>
    public void DeleteObsoleteFile(List<MResFileVersionInfo> deleteList, List<MResFileVersionInfo> containsList)
    {
        var keptLines = containsList.ConvertAll(row => row.ToString());
        if (!keptLines.SequenceEqual(InstalledManifest.Lines())) InstalledManifest.Write(keptLines);
        foreach (var row in deleteList)
        {
            if (!containsList.Exists(kept => kept.RelativePath == row.RelativePath))
                FileManage.DeleteFile(LocalResources.PathOf(row.RelativePath));
            EngineLog.Info("delete:" + row.hashCode);
            resFileVersionInfoOldHash.Remove(row.hashCode);
        }
    }

    public void SaveDownloadFlg(MResFileVersionInfo row) => InstalledManifest.Append(row);

    private static bool IsOptionalVoice(MResFileVersionInfo row) => !row.isTutorial && row.resFileType == filterType;

    private static string HashOf(IEnumerable<string> lines)
    {
        var sorted = string.Concat(lines.Order(StringComparer.Ordinal).Select(line => line + "\n"));
        return FileManage.GetFileHash(Encoding.UTF8.GetBytes(sorted));
    }

    private bool IsCurrent(MResFileVersionInfo installed) =>
        serverRows.TryGetValue(installed.hashCode, out var offered) && offered.RelativePath == installed.RelativePath;

    /// <summary>False for a text that is no manifest, such as the login page of a hotel's network.</summary>
    private bool Adopt(string manifest)
    {
        try
        {
            if (!manifest.StartsWith(MResFileVersionInfo.columns, StringComparison.Ordinal))
                throw new TableException(1, "the header is missing");
            serverRows = MResFileVersionInfo.ReadAll(manifest);
            resFileVersionInfoNewHash = new Dictionary<string, MResFileVersionInfo>(serverRows);
            return true;
        }
        catch (TableException fault)
        {
            EngineLog.Error($"{resFileVersionInfoPath}, {fault.Message}");
            return false;
        }
    }
}
