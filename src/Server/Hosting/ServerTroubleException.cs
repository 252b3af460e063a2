using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Yorunami.Server;

/// <summary>The server cannot start, for a reason that the player can do something about.</summary>
public sealed class ServerTroubleException(ServerTrouble trouble, string message) : IOException(message)
{
    private const int DiskFull = 28;

    public ServerTrouble Trouble => trouble;

    /// <summary>What an exception at the server's start means for the player.</summary>
    public static ServerTrouble In(Exception error) => error switch
    {
        ServerTroubleException known => known.Trouble,
        SqliteException { SqliteErrorCode: raw.SQLITE_FULL } or IOException { HResult: DiskFull } => ServerTrouble.DiskFull,
        SqliteException { SqliteErrorCode: raw.SQLITE_READONLY or raw.SQLITE_CANTOPEN or raw.SQLITE_PERM }
            or UnauthorizedAccessException or IOException => ServerTrouble.NotWritable,
        _ => ServerTrouble.Unknown,
    };
}
