namespace Yorunami.Client;

/// <summary>Downloads the few bundles that the first screens need, before all others are updated.</summary>
internal static class StartUpDownload
{
    /// <summary>Ends when no bundle is missing or outdated. After a failure, it tells the player and tries again.</summary>
    public static IEnumerable<Wait> CopyStreamingAssets()
    {
        var outdated = GlobalManager.GetInstance().gameVersion.resourcesUpdate;
        EngineLog.Info($"开始下载五个资源:重新下载预下载资源:{outdated}");
        var wanted = StartUpBundles.Keys.Where(key => outdated || !FileManage.Exists(LocalPath(key))).ToList();
        while (true)
        {
            string? reason = null;
            var started = wanted.Select(key => (key, Request(key))).ToList();
            foreach (var (key, request) in started)
            {
                yield return Wait.For(request);
                var isInstalled = Install(key, request);
                if (isInstalled) wanted.Remove(key);
                reason ??= StorageTrouble.Of(request);
            }

            if (wanted.Count == 0) yield break;
            yield return Wait.For(StartUpBox.Show(reason));
        }
    }

    private static string LocalPath(string key) => FileManage.PathFormat(ResoucesManage.GetAssetBundlePath(key));

    // The time in the address makes sure that no cache between here and the server answers.
    private static HttpRequest Request(string key) => Http.Download(
        $"{ServiceConfigUtil.ResourcesUrlHead}{ResoucesManage.GetAssetBundlePath(key)}?{Clock.RealTime:0.###}",
        DownloadDraft.Of(LocalPath(key)));

    private static bool Install(string key, HttpRequest request)
    {
        // Later starts only look whether the file exists. So it gets its name only after the check.
        var installed = request.Error is null && DownloadDraft.PutInPlace(LocalPath(key), PackedBundle.IsIntact, out _);
        FileManage.DeleteFile(DownloadDraft.Of(LocalPath(key)));
        EngineLog.Info(installed
            ? $"<color=blue>Download Finish, {request.Url}</color>"
            : $"<color=red>Download Error, {request.Url}</color>");
        return installed;
    }
}
