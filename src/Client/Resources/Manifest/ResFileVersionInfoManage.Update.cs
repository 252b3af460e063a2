namespace Yorunami.Client;

// The update itself: downloads the manifest, then the missing files, and remembers which have arrived. In the names of the
// members, "NewHash" is the table of files that are still to be downloaded, and "OldHash" that of the downloaded ones.
public sealed partial class ResFileVersionInfoManage
{
    private const string ChecksumPreference = "ManifestChecksum";

    private bool isManifestStored;

    /// <summary>
    /// Stores the server's manifest together with a checksum. Returns false if the manifest can't be written, for example because
    /// the disk is full.
    /// </summary>
    public static bool StoreManifest(string manifest)
    {
        if (!FileManage.WriteString(ServerManifestFile, manifest)) return false;
        Preferences.SetText(ChecksumPreference, HashOf([manifest]));
        return true;
    }

    /// <summary>Makes sure that all missing or damaged files are downloaded again.</summary>
    public static void ForgetSpoiledFiles()
    {
        // A manifest that has lost its end can still be read, but all files in the lost part would count as obsolete and be
        // deleted. So it has a checksum.
        var checksum = Preferences.GetText(ChecksumPreference);
        var canBeChecked = checksum != "" && FileManage.Exists(ServerManifestFile);
        if (canBeChecked && HashOf([FileManage.ReadString(ServerManifestFile)]) != checksum)
            FileManage.DeleteFile(ServerManifestFile);
        InstalledManifest.ForgetSpoiled();
    }

    /// <summary>Deletes both manifests, so that the next start compares and downloads everything again.</summary>
    public static void DeleteFileVersionInfo()
    {
        FileManage.DeleteFile(ServerManifestFile);
        FileManage.DeleteFile(InstalledManifest.File);
    }

    /// <summary>
    /// Downloads the server's manifest and stores it. If this fails, the player can try again. The routine ends only when the
    /// manifest is stored.
    /// </summary>
    public IEnumerable<Wait> CheckResFileVersionFile()
    {
        isManifestStored = false;
        var againstCaches = GameRandom.GetSystemRandom().Next(10000);
        var url = $"{ServiceConfigUtil.ResourcesUrlHead}AssetBundle/{resFileVersionInfoPath}?{againstCaches}";
        var request = Http.Get(url, ServiceConfigUtil.headersBaisc);
        yield return Wait.For(request);
        if (request.Error is null && TryReadManifest(request.Text) && StoreManifest(request.Text))
        {
            // From now on, the stored manifest tells which files are missing. So the new version needn't be announced again, even
            // if the program ends before all files have arrived.
            GlobalManager.GetInstance().gameVersion.Save();
            isManifestStored = true;
        }
        else
        {
            // If the text was no manifest, TryReadManifest has logged that already.
            EngineLog.Error($"{request.Error ?? "The manifest can't be stored."}\n{url}");
            OfferRetry(StorageTrouble.Of(request));
        }

        // If the player tries again, this method runs a second time, while the first run waits here.
        yield return Wait.Until(() => isManifestStored);

        // The caller now compares the manifest with the downloaded files. This wait divides the work between two frames.
        yield return Wait.NextFrame;
    }

    public void CheckResFileVersionFileErrorCallBack() => SceneConstant.routineHost.StartRoutine(CheckResFileVersionFile());

    /// <summary>Starts to download all missing files, without waiting for the end.</summary>
    /// <param name="isFilterTutorial">Whether only the files for the tutorial are downloaded.</param>
    public IEnumerable<Wait> UpdateResources(
        bool isFilterTutorial, Action<int, string>? downloadProgress, Action? downloadComplete)
    {
        InitResFileVersionInfoNewHash();
        if (resFileVersionInfoNewHash is null) yield return Wait.For(CheckResFileVersionFile());

        // Except in the tutorial, this also deletes the downloaded files that the server no longer has.
        var missing = GetDownloadFileInfoList(isFilterTutorial, isDeleteResFileVersionInfoOldHash: true);

        SceneConstant.UIContainer.Get<DownLoadManager>()?.DestroyNow();
        var queue = SceneConstant.UIContainer.Add<DownLoadManager>();
        queue.downloadFinishFunc = downloadComplete + DownloadFinish;
        queue.downloadProgress = downloadProgress;
        queue.filterType = filterType;
        foreach (var row in missing) queue.AddDownloadFileInfo(Describe(row));
        queue.StartDownLoad();
    }

    /// <summary>The downloaded files that have to be loaded at each start.</summary>
    public List<MResFileVersionInfo> CheckInitGameFile()
    {
        InitResFileVersionInfoOldHash();
        return [.. resFileVersionInfoOldHash.Values.Where(row => row.isInitLoad)];
    }

    private void OfferRetry(string? reason)
    {
        var box = MessageBoxData.NetworkError(CheckResFileVersionFileErrorCallBack, reason);
        box.title = LanguageManager.Get("zhuyi");
        box.Show();
    }

    private DownloadFileInfo Describe(MResFileVersionInfo row) => new()
    {
        downLoadFileType = row.isAssetBundle ? EDownLoadFileType.assetBundle : EDownLoadFileType.text,
        savePath = row.RelativePath,
        downLoadPath = ServiceConfigUtil.ResourcesUrlHead + row.RelativePath,
        resourceType = row.resFileType,
        paramData = row,
        downloadOnCompleteFun = SaveDownloadOneData,
        size = row.size,
        forced = row.isTutorial || row.isInitLoad,
    };

    private void SaveDownloadOneData(DownloadFileInfo file) => SaveDownloadFlg((MResFileVersionInfo)file.paramData!);

    private void DownloadFinish()
    {
        if (!IsDownloadNovraSound())
        {
            // The settings offer to download the voices later.
            MeasureVoices();
            return;
        }

        // While the two sizes are equal, the settings offer nothing.
        VoiceBytes.Value = 0;
        PresentVoiceBytes.Value = 0;
    }
}
