namespace Yorunami.Client;

/// <summary>
/// Downloads one file. It tries up to four times, with pauses between the attempts, and then posts a network error.
/// </summary>
public sealed class Download : Component
{
    private const int Attempts = 4;
    private const float PauseSeconds = 1, LongestWaitForNetwork = 5;

    private HttpDownLoad? httpDownLoad;

    /// <summary>This has to be set right after the component was added.</summary>
    public DownloadFileInfo downloadFileInfo { get; set; } = null!;

    public bool isComplete { get; private set; }

    protected override void OnStarted()
    {
        var path = LocalResources.PathOf(downloadFileInfo.savePath);
        httpDownLoad = new HttpDownLoad(path, downloadFileInfo.downLoadPath, ServiceConfigUtil.headersBaisc, IsIntact);
        StartRoutine(AsyDownLoad(httpDownLoad));
    }

    protected override void OnDestroyed() => httpDownLoad?.Close();

    private IEnumerable<Wait> AsyDownLoad(HttpDownLoad transfer)
    {
        // isError means that no further attempt can succeed, for example because the disk is full. After a lost connection it is
        // false, and the next attempt follows.
        for (var attempt = 0; attempt < Attempts && !transfer.isDone && !transfer.isError; attempt++)
        {
            if (attempt > 0) yield return Wait.UnscaledSeconds(attempt * PauseSeconds);
            var giveUpAt = Clock.UnscaledTime + LongestWaitForNetwork;
            yield return Wait.Until(() => Device.IsNetworkReachable || Clock.UnscaledTime >= giveUpAt);
            if (!Device.IsNetworkReachable) continue;
            transfer.AsyDownLoad();
            yield return Wait.Until(transfer.Poll);
        }

        if (transfer.isDone) CallDownloadOnComplete();
        else DownloadError(transfer.trouble);
    }

    private bool IsIntact(string file)
    {
        if (new FileInfo(file).Length != downloadFileInfo.size) return false;

        var isBundle = downloadFileInfo.downLoadFileType == EDownLoadFileType.assetBundle;
        return !isBundle || PackedBundle.IsIntact(file);
    }

    private void CallDownloadOnComplete()
    {
        isComplete = true;
        var callbacks = downloadFileInfo.downloadOnCompleteFun;
        downloadFileInfo.downloadOnCompleteFun = null;
        callbacks?.Invoke(downloadFileInfo);

        // If the old bundle is open, it is closed, so that the next load opens the new file.
        if (downloadFileInfo is { downLoadFileType: EDownLoadFileType.assetBundle, paramData: MResFileVersionInfo row })
            ResoucesManage.Dispose(row.fileName);
    }

    private void DownloadError(string? reason)
    {
        // The player gets a message about this, after which the game restarts.
        EngineEventManager.Post(EngineEventType.SYSTEM_NETWORK_ERROR, reason);
        Enabled = false;
        EngineLog.Error("DownloadError");
    }
}
