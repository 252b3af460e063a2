using System.Text;

namespace Yorunami.Client;

/// <summary>
/// Compares the server's manifest with the list of downloaded files. So it knows whether an update is needed, which files have
/// to be downloaded, and which are obsolete.
/// </summary>
public sealed partial class ResFileVersionInfoManage
{
    public const string resFileVersionInfoPath = ResourcePaths.Manifest;
    public const string resFileVersionInfoOldPath = "MasterCsvs/ResFileVersionInfoOld.csv";

    /// <summary>The type of the files that the player can decline: the voices of the story.</summary>
    public const ResourceType filterType = ResourceType.NovraVoice;

    private const string VoicePreference = "FilterNovraSound";
    private const int NotAsked = -1;

    private static readonly PerHost<long> VoiceBytes = new();
    private static readonly PerHost<long> PresentVoiceBytes = new();

    private Dictionary<string, MResFileVersionInfo> serverFilesByHash = [];

    // The downloaded files, by their hashes.
    private Dictionary<string, MResFileVersionInfo> resFileVersionInfoOldHash = [];

    // The files of the server's manifest that aren't known to be downloaded, by their hashes. Null until the manifest is read.
    private Dictionary<string, MResFileVersionInfo>? resFileVersionInfoNewHash;

    /// <summary>The size of the story's voices, as the settings show it, in bytes.</summary>
    public static long totalNovraSoundFileSize => VoiceBytes.Value;

    /// <summary>
    /// The size of the story's voices that count as downloaded, in bytes. If this is less than
    /// <see cref="totalNovraSoundFileSize"/>, the settings offer to download the rest.
    /// </summary>
    public static long curNovraSoundFileSize => PresentVoiceBytes.Value;

    private static string ServerManifestFile => FileManage.PathFormat(resFileVersionInfoPath);

    /// <summary>Whether the player has decided about the story's voices.</summary>
    public static bool IsSetDownloadNovraSound() => Preferences.GetInt(VoicePreference, NotAsked) >= 0;

    /// <summary>Whether the player wants the story's voices.</summary>
    public static bool IsDownloadNovraSound() => Preferences.GetInt(VoicePreference, NotAsked) > 0;

    public static void SetDownloadNovraSound(bool isWanted)
    {
        Preferences.SetInt(VoicePreference, isWanted ? 1 : 0);
        Preferences.Save();
    }

    public bool CheckExistsResFileVersionInfoFile() => FileManage.Exists(ServerManifestFile);

    public void InitResFileVersionInfoNewHash()
    {
        if (resFileVersionInfoNewHash is null && FileManage.ReadString(ServerManifestFile) is { Length: > 0 } text)
            TryReadManifest(text);
    }

    public void InitResFileVersionInfoOldHash() => resFileVersionInfoOldHash = InstalledManifest.Read();

    /// <summary>The hash of the server's manifest, as it is stored on the device.</summary>
    public string GetResFileVersionInfoPathHash() =>
        HashOf(InstalledManifest.LinesOf(ServerManifestFile).Where(line => !string.IsNullOrWhiteSpace(line)));

    /// <summary>The hash of the list of downloaded files. If the list has blank or repeated lines, this removes them.</summary>
    public string GetResFileVersionInfoOldPathHash()
    {
        var lines = InstalledManifest.Lines();
        var kept = lines.Where(line => !string.IsNullOrWhiteSpace(line)).DistinctBy(line => line.Trim()).ToList();
        if (kept.Count < lines.Count) InstalledManifest.Write(kept);
        return HashOf(kept);
    }

    /// <summary>
    /// Returns the hash of the server's manifest without the story's voices, and sets <see cref="totalNovraSoundFileSize"/>.
    /// Downloaded files are left out too, if <see cref="GetDownloadFileInfoList"/> was called before.
    /// </summary>
    public string FilterNewHash()
    {
        MeasureVoices();
        var others = (resFileVersionInfoNewHash ?? []).Values.Where(row => !IsOptionalVoice(row));
        return HashOf(others.Select(row => row.ToString()));
    }

    /// <summary>In the tutorial this also deletes obsolete files.</summary>
    public bool CheckIsUpdate(bool isTutorial)
    {
        if (isTutorial)
        {
            var missing = GetDownloadFileInfoList(isFilterTutorial: true, isDeleteResFileVersionInfoOldHash: false);
            if (missing is []) return false;
        }

        var installedHash = GetResFileVersionInfoOldPathHash();
        var differs = GetResFileVersionInfoPathHash() != installedHash;

        // If only the voices are missing, no update is needed: the player has already decided about them, and can still download
        // them in the settings. So FilterNewHash leaves them out.
        if (differs && IsSetDownloadNovraSound()) return FilterNewHash() != installedHash;

        // The settings needn't offer the voices now: either they are there, or the download will ask the player about them. So
        // all voices count as downloaded.
        PresentVoiceBytes.Value = totalNovraSoundFileSize;
        return differs;
    }

    /// <summary>
    /// Returns the files that have to be downloaded. The first call in each update also deletes the obsolete files.
    /// </summary>
    /// <param name="isFilterTutorial">
    /// True in the tutorial. Then the files that only the rest of the game needs aren't returned.
    /// </param>
    /// <param name="isDeleteResFileVersionInfoOldHash">
    /// True when the download begins, and false when the game only looks for an update.
    /// </param>
    public List<MResFileVersionInfo> GetDownloadFileInfoList(bool isFilterTutorial, bool isDeleteResFileVersionInfoOldHash)
    {
        InitResFileVersionInfoNewHash();
        if (resFileVersionInfoNewHash is null) return [];
        InitResFileVersionInfoOldHash();
        var installed = resFileVersionInfoOldHash.Values.ToList();
        var current = installed.FindAll(IsStillOffered);
        foreach (var row in current) resFileVersionInfoNewHash.Remove(row.hashCode);

        // In the tutorial, the first call looks for an update. Otherwise the only call begins the download.
        var isFirstCall = isFilterTutorial != isDeleteResFileVersionInfoOldHash;
        if (isFirstCall)
        {
            var obsolete = installed.Except(current).ToList();
            var kept = current.ConvertAll(row => serverFilesByHash[row.hashCode]);
            DeleteObsoleteFile(obsolete, kept);
        }

        var declinesVoices = IsSetDownloadNovraSound() && !IsDownloadNovraSound();
        return resFileVersionInfoNewHash.Values
            .Where(row => row.isTutorial || !isFilterTutorial)
            .Where(row => !(declinesVoices && IsOptionalVoice(row)))
            .ToList();
    }

    /// <summary>Deletes obsolete files, and writes the list of downloaded files anew.</summary>
    /// <param name="containsList">The files that stay, as the server's manifest has them now.</param>
    public void DeleteObsoleteFile(List<MResFileVersionInfo> deleteList, List<MResFileVersionInfo> containsList)
    {
        var keptLines = containsList.ConvertAll(row => row.ToString());
        if (!keptLines.SequenceEqual(InstalledManifest.Lines())) InstalledManifest.Write(keptLines);
        foreach (var row in deleteList)
        {
            var isReplaced = containsList.Exists(kept => kept.RelativePath == row.RelativePath);
            if (!isReplaced) FileManage.DeleteFile(LocalResources.PathOf(row.RelativePath));
            EngineLog.Info("delete:" + row.hashCode);
            resFileVersionInfoOldHash.Remove(row.hashCode);
        }
    }

    public void SaveDownloadFlg(MResFileVersionInfo row) => InstalledManifest.Append(row);

    private static bool IsOptionalVoice(MResFileVersionInfo row) => !row.isTutorial && row.resFileType == filterType;

    private void MeasureVoices()
    {
        InitResFileVersionInfoNewHash();
        VoiceBytes.Value = (resFileVersionInfoNewHash ?? []).Values.Where(IsOptionalVoice).Sum(row => (long)row.size);
    }

    private static string HashOf(IEnumerable<string> lines)
    {
        var sorted = string.Concat(lines.Order(StringComparer.Ordinal).Select(line => line + "\n"));
        return FileManage.GetFileHash(Encoding.UTF8.GetBytes(sorted));
    }

    private bool IsStillOffered(MResFileVersionInfo installed) =>
        serverFilesByHash.TryGetValue(installed.hashCode, out var offered) && offered.RelativePath == installed.RelativePath;

    // Returns false if the text is no manifest, for example because a hotel's network has sent its login page.
    private bool TryReadManifest(string manifest)
    {
        try
        {
            if (!manifest.StartsWith(MResFileVersionInfo.columns, StringComparison.Ordinal))
                throw new TableException(1, "the header is missing");
            serverFilesByHash = MResFileVersionInfo.ReadAll(manifest);
            resFileVersionInfoNewHash = new Dictionary<string, MResFileVersionInfo>(serverFilesByHash);
            return true;
        }
        catch (TableException fault)
        {
            EngineLog.Error($"{resFileVersionInfoPath}, {fault.Message}");
            return false;
        }
    }
}
