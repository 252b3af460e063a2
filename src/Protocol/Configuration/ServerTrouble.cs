namespace Yorunami.Protocol;

/// <summary>Why a server could not start: its process ends with that code, and the client words it.</summary>
public enum ServerTrouble
{
    None = 0,
    Unknown = 3,

    /// <summary>By another server like this one, which the game can join.</summary>
    FolderInUse = 4,
    NoPort = 5,
    NewerStore = 6,
    NotWritable = 7,
    DiskFull = 8,
    NoContent = 10,
    PathTooLong = 11,
}
