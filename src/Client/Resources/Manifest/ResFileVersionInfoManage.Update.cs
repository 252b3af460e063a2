namespace Yorunami.Client;

// The update itself: fetching the manifest, handing the diff to a download queue, and recording what arrived.
public sealed partial class ResFileVersionInfoManage
{
    private const string ChecksumPreference = "ManifestChecksum";

    private bool isManifestStored;

    public static bool StoreManifest(string manifest)
    {
        if (!FileManage.WriteString(DownloadedFile, manifest)) return false;
        Preferences.SetText(ChecksumPreference, HashOf([manifest]));
        return true;
    }

    /// <summary>A manifest that was cut short still reads, and every file that it has lost would go as obsolete.</summary>
    public static void ForgetSpoiledFiles()
    {
        var checksum = Preferences.GetText(ChecksumPreference);
        if (checksum != "" && FileManage.Exists(DownloadedFile) && HashOf([FileManage.ReadString(DownloadedFile)]) != checksum)
            FileManage.DeleteFile(DownloadedFile);
        InstalledManifest.ForgetSpoiled();
    }

    /// <summary>Makes the next start fetch and compare everything again.</summary>
    public static void DeleteFileVersionInfo()
    {
        FileManage.DeleteFile(DownloadedFile);
        FileManage.DeleteFile(InstalledManifest.File);
    }

    /// <summary>
    /// Fetches the server's manifest. After a failure the player may try again; this ends only once one is stored.
    /// </summary>
    public IEnumerable<Wait> CheckResFileVersionFile()
    {
        isManifestStored = false;
        var againstCaches = GameRandom.GetSystemRandom().Next(10000);
        var url = $"{ServiceConfigUtil.ResourcesUrlHead}AssetBundle/{resFileVersionInfoPath}?{againstCaches}";
        var request = Http.Get(url, ServiceConfigUtil.headersBaisc);
        yield return Wait.For(request);
        if (request.Error is null && Adopt(request.Text) && StoreManifest(request.Text))
        {
            GlobalManager.GetInstance().gameVersion.Save();
            isManifestStored = true;
        }
        else
        {
            EngineLog.Error($"{request.Error ?? "The manifest can't be stored."}\n{url}");
            OfferRetry(StorageTrouble.Of(request));
        }
        yield return Wait.Until(() => isManifestStored);
        yield return Wait.NextFrame;
    }

    public void CheckResFileVersionFileErrorCallBack() => SceneConstant.routineHost.StartRoutine(CheckResFileVersionFile());

    /// <summary>Starts a queue for what is missing, and ends without waiting for it.</summary>
    public IEnumerable<Wait> UpdateResources(
        bool isFilterTutorial, Action<int, string>? downloadProgress, Action? downloadComplete)
    {
        InitResFileVersionInfoNewHash();
        if (resFileVersionInfoNewHash is null) yield return Wait.For(CheckResFileVersionFile());
        var missing = GetDownloadFileInfoList(isFilterTutorial, isDeleteResFileVersionInfoOldHash: true);

        SceneConstant.UIContainer.Get<DownLoadManager>()?.DestroyNow();
        var queue = SceneConstant.UIContainer.Add<DownLoadManager>();
        queue.downloadFinishFunc = downloadComplete + DownloadFinish;
        queue.downloadProgress = downloadProgress;
        queue.filterType = filterType;
        foreach (var row in missing) queue.AddDownloadFileInfo(Describe(row));
        queue.StartDownLoad();
    }

    /// <summary>The installed files that every start loads.</summary>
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
        if (IsDownloadNovraSound()) VoiceBytes.Value = PresentVoiceBytes.Value = 0;
        else FilterNewHash();
    }
}
