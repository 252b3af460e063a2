namespace Yorunami.Client;

public sealed class DownloadFileInfo
{
    /// <summary>The size in bytes. If the downloaded file has another one, it counts as damaged.</summary>
    public required int size { get; init; }

    public required string downLoadPath { get; init; }

    /// <summary>Where the file is stored, seen from the folder of downloaded resources.</summary>
    public required string savePath { get; init; }

    public EDownLoadFileType downLoadFileType { get; init; }
    public ResourceType resourceType { get; init; }

    /// <summary>Whether the game can't do without the file, even if the player declines files of its type.</summary>
    public bool forced { get; init; }

    /// <summary>Any value that the caller needs when the file has arrived.</summary>
    public object? paramData { get; init; }

    public Action<DownloadFileInfo>? downloadOnCompleteFun { get; set; }
}
