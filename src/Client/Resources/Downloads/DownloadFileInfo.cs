namespace Yorunami.Client;

/// <summary>One file to download: where from, where to, and whom to tell.</summary>
public sealed class DownloadFileInfo
{
    /// <summary>In bytes. A file that arrives with another size is refused.</summary>
    public required int size { get; init; }

    /// <summary>The whole URL, without query.</summary>
    public required string downLoadPath { get; init; }

    /// <summary>From the local resource folder.</summary>
    public required string savePath { get; init; }

    public EDownLoadFileType downLoadFileType { get; init; }
    public ResourceType resourceType { get; init; }

    /// <summary>Needed whatever the player says about story voices.</summary>
    public bool forced { get; init; }

    /// <summary>The caller's own; an update puts the manifest's row here.</summary>
    public object? paramData { get; init; }

    /// <summary>Run once, in the order of adding.</summary>
    public Action<DownloadFileInfo>? downloadOnCompleteFun { get; set; }
}
