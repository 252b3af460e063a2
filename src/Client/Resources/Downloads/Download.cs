namespace Yorunami.Client;

/// <summary>
/// The task that fetches one file: a few attempts with pauses between them, then its callbacks or the network error.
/// </summary>
public sealed class Download : Component
{
    private const int Attempts = 4;
    private const float PauseSeconds = 1, LongestWaitForNetwork = 5;

    private HttpDownLoad? httpDownLoad;

    /// <summary>Set by the queue right after it adds the task.</summary>
    public DownloadFileInfo downloadFileInfo { get; set; } = null!;

    public bool isComplete { get; private set; }

    protected override void OnStarted()
    {
        var path = LocalResources.PathOf(downloadFileInfo.savePath);
        httpDownLoad = new HttpDownLoad(path, downloadFileInfo.downLoadPath, ServiceConfigUtil.headersBaisc, IsSound);
        StartRoutine(AsyDownLoad(httpDownLoad));
    }

    protected override void OnDestroyed() => httpDownLoad?.Close();

    private IEnumerable<Wait> AsyDownLoad(HttpDownLoad transfer)
    {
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

    private bool IsSound(string file) =>
        new FileInfo(file).Length == downloadFileInfo.size
        && (downloadFileInfo.downLoadFileType != EDownLoadFileType.assetBundle || PackedBundle.IsIntact(file));

    private void CallDownloadOnComplete()
    {
        isComplete = true;
        var callbacks = downloadFileInfo.downloadOnCompleteFun;
        downloadFileInfo.downloadOnCompleteFun = null;
        callbacks?.Invoke(downloadFileInfo);

        // The next load must open the new file.
        if (downloadFileInfo is { downLoadFileType: EDownLoadFileType.assetBundle, paramData: MResFileVersionInfo row })
            ResoucesManage.Dispose(row.fileName);
    }

    private void DownloadError(string? reason)
    {
        EngineEventManager.Post(EngineEventType.SYSTEM_NETWORK_ERROR, reason);
        Enabled = false;
        EngineLog.Error("DownloadError");
    }
}
