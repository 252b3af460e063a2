namespace Yorunami.Protocol;

/// <summary>Why a server could not start. The number is its process's exit code, and the client tells the player.</summary>
public enum ServerTrouble
{
    None = 0,
    Unknown = 3,

    /// <summary>Another server has the data folder open. The game can join that one.</summary>
    FolderInUse = 4,
    NoPort = 5,
    NewerStore = 6,
    NotWritable = 7,
    DiskFull = 8,
    NoContent = 10,
    PathTooLong = 11,
}
