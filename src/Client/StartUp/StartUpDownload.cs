namespace Yorunami.Client;

/// <summary>Fetches the few bundles that the start-up screens need before the resource update has run.</summary>
internal static class StartUpDownload
{
    /// <summary>
    /// Ends only when every bundle is there: after a failure the player is told, and the missing ones are fetched again.
    /// </summary>
    public static IEnumerable<Wait> CopyStreamingAssets()
    {
        var outdated = GlobalManager.GetInstance().gameVersion.resourcesUpdate;
        EngineLog.Info($"开始下载五个资源:重新下载预下载资源:{outdated}");
        var wanted = StartUpBundles.Keys.Where(key => outdated || !FileManage.Exists(LocalPath(key))).ToList();
        while (true)
        {
            string? reason = null;
            foreach (var (key, request) in wanted.Select(key => (key, Request(key))).ToList())
            {
                yield return Wait.For(request);
                if (Install(key, request)) wanted.Remove(key);
                reason ??= StorageTrouble.Of(request);
            }
            if (wanted.Count == 0) yield break;
            yield return Wait.For(StartUpBox.Show(reason));
        }
    }

    private static string LocalPath(string key) => FileManage.PathFormat(ResoucesManage.GetAssetBundlePath(key));

    private static HttpRequest Request(string key) => Http.Download(
        $"{ServiceConfigUtil.ResourcesUrlHead}{ResoucesManage.GetAssetBundlePath(key)}?{Clock.RealTime:0.###}",
        DownloadDraft.Of(LocalPath(key)));

    private static bool Install(string key, HttpRequest request)
    {
        // A file is later taken for good because it exists, so it gets its name only after it has been checked.
        var installed = request.Error is null && DownloadDraft.PutInPlace(LocalPath(key), PackedBundle.IsIntact, out _);
        FileManage.DeleteFile(DownloadDraft.Of(LocalPath(key)));
        EngineLog.Info(installed
            ? $"<color=blue>Download Finish, {request.Url}</color>"
            : $"<color=red>Download Error, {request.Url}</color>");
        return installed;
    }
}
