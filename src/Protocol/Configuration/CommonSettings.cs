namespace Yorunami.Protocol;

/// <summary>The settings that are the same in every environment. Times are seconds.</summary>
public sealed class CommonSettings
{
    public required double ConnectTimeout { get; init; }

    /// <summary>After how many seconds of silence a connection is probed.</summary>
    public required double KeepAliveInterval { get; init; }

    /// <summary>How many seconds a probe may go unanswered before the connection counts as lost.</summary>
    public required double KeepAliveTimeout { get; init; }

    /// <summary>The most bytes that the client reads from a connection at once.</summary>
    public required int BufferSize { get; init; }

    /// <summary>The key with which frames are encrypted: eight ASCII characters.</summary>
    public required string CipherKey { get; init; }

    public required string DownloadUser { get; init; }
    public required string DownloadPassword { get; init; }

    /// <summary>The key with which the practice store signs its receipts.</summary>
    public required string StoreKey { get; init; }

    /// <summary>The value of the "Authorization" header for files and documents.</summary>
    public string BasicAuthorization() =>
        "Basic " + Convert.ToBase64String(System.Text.Encoding.ASCII.GetBytes($"{DownloadUser}:{DownloadPassword}"));
}
