namespace Yorunami.Client;

/// <summary>The transfer of one file, one attempt at a time.</summary>
/// <param name="isSound">Judges the file that arrived, by its path.</param>
public sealed class HttpDownLoad(
    string path, string httPUrl, IReadOnlyDictionary<string, string> mHeadersBaisc, Func<string, bool> isSound)
{
    private const double SecondsWithoutData = 20;
    private const int Ok = 200, RequestTimeout = 408;

    private HttpRequest? httpRequest;

    public string assetName => Path.GetFileName(path);
    public long totalSize => Math.Max(httpRequest?.TotalBytes ?? 0, 0);
    public long currentSize => httpRequest?.ReceivedBytes ?? 0;

    public bool isDone { get; private set; }

    /// <summary>The attempt failed, and another would too.</summary>
    public bool isError { get; private set; }

    /// <summary>The attempt failed, but another may succeed: no answer, a broken line, a damaged file.</summary>
    public bool isTimeOut { get; private set; }

    /// <inheritdoc cref="StorageTrouble"/>
    public string? trouble { get; private set; }

    public void AsyDownLoad()
    {
        Close();
        isDone = isError = isTimeOut = false;

        // The number keeps caches on the way from answering.
        var url = $"{httPUrl}?{Chance.Range(0, int.MaxValue)}";
        httpRequest = Http.Download(url, DownloadDraft.Of(path), mHeadersBaisc, SecondsWithoutData);
        EngineLog.Info(url);
    }

    /// <summary>Whether the attempt has ended; from then on one of the three flags tells how.</summary>
    public bool Poll()
    {
        if (isDone || isError || isTimeOut) return true;
        if (httpRequest is not { IsDone: true }) return false;
        switch (httpRequest)
        {
            case { Failure: HttpFailure.TimedOut or HttpFailure.Transport } or { Status: RequestTimeout }:
                Fail(httpRequest.Error, mayPass: true);
                break;
            case { Error: not null } or { Status: not Ok }:
                trouble = StorageTrouble.Of(httpRequest);
                Fail(httpRequest.Error ?? $"Status {httpRequest.Status}.", mayPass: false);
                break;
            default:
                isDone = DownloadDraft.PutInPlace(path, isSound, out var refusal);
                trouble = refusal;
                if (isDone) EngineLog.Info(assetName + ": success");
                else Fail(refusal ?? "The file arrived damaged.", mayPass: refusal is null);
                break;
        }
        return true;
    }

    public void Close()
    {
        if (httpRequest is null) return;
        httpRequest.Abort();
        httpRequest = null;
        FileManage.DeleteFile(DownloadDraft.Of(path));
    }

    private void Fail(string? reason, bool mayPass)
    {
        EngineLog.Error($"error:{reason} ({assetName})");
        Close();
        (isTimeOut, isError) = (mayPass, !mayPass);
    }
}
