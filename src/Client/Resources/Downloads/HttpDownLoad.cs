namespace Yorunami.Client;

/// <summary>Downloads a file. Each call of <see cref="AsyDownLoad"/> is a new attempt.</summary>
public sealed class HttpDownLoad(
    string path, string httPUrl, IReadOnlyDictionary<string, string> mHeadersBaisc, Func<string, bool> isIntact)
{
    private const double MostSecondsWithoutData = 20;
    private const int Ok = 200, RequestTimeout = 408;

    private HttpRequest? httpRequest;

    public string assetName => Path.GetFileName(path);
    public long totalSize => Math.Max(httpRequest?.TotalBytes ?? 0, 0);
    public long currentSize => httpRequest?.ReceivedBytes ?? 0;

    /// <summary>Whether the file has arrived undamaged.</summary>
    public bool isDone { get; private set; }

    /// <summary>Whether the attempt has failed, and another attempt would fail too.</summary>
    public bool isError { get; private set; }

    /// <summary>
    /// Whether the attempt has failed, but another attempt may succeed. Despite the name, this isn't only true after a time-out.
    /// The connection may also have been lost, or the file may have arrived damaged.
    /// </summary>
    public bool isTimeOut { get; private set; }

    /// <summary>The key of a text that says why the file couldn't be stored, or null: see <see cref="StorageTrouble"/>.</summary>
    public string? trouble { get; private set; }

    public void AsyDownLoad()
    {
        Close();
        isDone = false;
        isError = false;
        isTimeOut = false;

        // The random number makes sure that no cache between here and the server answers.
        var url = $"{httPUrl}?{Chance.Range(0, int.MaxValue)}";
        httpRequest = Http.Download(url, DownloadDraft.Of(path), mHeadersBaisc, MostSecondsWithoutData);
        EngineLog.Info(url);
    }

    /// <summary>
    /// Returns whether the attempt has ended. If its file has just arrived, this first moves it to its place. After the end,
    /// <see cref="isDone"/>, <see cref="isError"/> or <see cref="isTimeOut"/> is true.
    /// </summary>
    public bool Poll()
    {
        if (isDone || isError || isTimeOut) return true;
        if (httpRequest is not { IsDone: true }) return false;
        switch (httpRequest)
        {
            case { Failure: HttpFailure.TimedOut or HttpFailure.Transport } or { Status: RequestTimeout }:
                Fail(httpRequest.Error, canRetry: true);
                break;
            case { Error: not null } or { Status: not Ok }:
                trouble = StorageTrouble.Of(httpRequest);
                Fail(httpRequest.Error ?? $"Status {httpRequest.Status}.", canRetry: false);
                break;
            default:
                isDone = DownloadDraft.PutInPlace(path, isIntact, out var reason);
                trouble = reason;
                if (isDone) EngineLog.Info(assetName + ": success");
                else Fail(reason ?? "The file arrived damaged.", canRetry: reason is null);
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

    private void Fail(string? reason, bool canRetry)
    {
        EngineLog.Error($"error:{reason} ({assetName})");
        Close();
        isTimeOut = canRetry;
        isError = !canRetry;
    }
}
