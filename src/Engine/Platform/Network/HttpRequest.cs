using System.Collections.ObjectModel;
using System.Text;

namespace Yorunami.Engine;

public sealed class HttpRequest : ICompletion, IHttpReceiver, IDisposable
{
    private const int MaxBytesInMemory = 64 * 1024 * 1024;

    private readonly Lock stateLock = new();
    private readonly CancellationTokenSource ended = new();
    private readonly string? file;
    private Stream? body;
    private volatile bool isDone;

    internal HttpRequest(string url, IReadOnlyDictionary<string, string>? headers, double longestSilence, string? file)
    {
        Url = url;
        Headers = headers ?? ReadOnlyDictionary<string, string>.Empty;
        LongestSilence = TimeSpan.FromSeconds(longestSilence);
        this.file = file;
    }

    public string Url { get; }
    public IReadOnlyDictionary<string, string> Headers { get; }

    /// <summary>After this time without data the request fails.</summary>
    public TimeSpan LongestSilence { get; }

    public bool IsDone => isDone;

    /// <summary>0 until the server has answered.</summary>
    public int Status { get; private set; }

    public HttpFailure Failure { get; private set; }

    public string? Error { get; private set; }

    /// <summary>Why the body couldn't be written to its file; null after any other failure.</summary>
    public Exception? StorageError { get; private set; }

    public long ReceivedBytes { get; private set; }

    /// <summary>The length of the body as the server has announced it; -1 if it hasn't.</summary>
    public long TotalBytes { get; private set; } = -1;

    public float Progress
    {
        get
        {
            if (IsDone && Error is null) return 1;
            return TotalBytes > 0 ? (float)ReceivedBytes / TotalBytes : 0;
        }
    }

    /// <summary>The whole body, once it has arrived; empty before. If the body is written to a file, this stays empty.</summary>
    public byte[] Bytes { get; private set; } = [];

    public string Text => Encoding.UTF8.GetString(Bytes).TrimStart('\uFEFF');

    CancellationToken IHttpReceiver.Ended => ended.Token;

    public void Abort() => UnlessDone(() => Finish(HttpFailure.Aborted, "Aborted."));

    public void Dispose() => Abort();

    void IHttpReceiver.Begin(int status, long? length) => UnlessDone(() =>
    {
        Status = status;
        TotalBytes = length ?? -1;
        if (status is < 200 or > 299) Finish(HttpFailure.Status, $"Status {status}.");
        else body = file is null ? new MemoryStream() : Create(file);
    });

    void IHttpReceiver.Write(ReadOnlyMemory<byte> bytes) => UnlessDone(() =>
    {
        ReceivedBytes += bytes.Length;
        if (file is null && ReceivedBytes > MaxBytesInMemory) Finish(HttpFailure.Storage, "The body is too large.");
        else body!.Write(bytes.Span);
    });

    void IHttpReceiver.End() => UnlessDone(() =>
    {
        if (ReceivedBytes < TotalBytes) Finish(HttpFailure.Transport, $"Cut off at {ReceivedBytes} of {TotalBytes} bytes.");
        else Finish(HttpFailure.None, error: null);
    });

    void IHttpReceiver.Fail(HttpFailure failure, string error) => UnlessDone(() => Finish(failure, error));

    // The file has no buffer. With one, a full disk might be noticed only when the file is closed, and not when it is written.
    private static FileStream Create(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        return new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.Delete, bufferSize: 0);
    }

    private void UnlessDone(Action step)
    {
        lock (stateLock)
        {
            try
            {
                if (!isDone) step();
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                StorageError = error;
                Finish(HttpFailure.Storage, error.Message);
            }
        }

        if (isDone) ended.Cancel();
    }

    private void Finish(HttpFailure failure, string? error)
    {
        var written = body;
        body = null;
        written?.Dispose();
        if (error is null && written is MemoryStream memory) Bytes = memory.ToArray();
        if (error is not null && written is FileStream partial) File.Delete(partial.Name);
        Failure = failure;
        Error = error;

        // Last, since the main thread reads the other values as soon as this is set.
        isDone = true;
    }
}
