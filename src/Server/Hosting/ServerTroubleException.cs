using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Yorunami.Server;

/// <summary>Is thrown when the server can't start, for a reason about which the player can do something.</summary>
public sealed class ServerTroubleException(ServerTrouble trouble, string message) : IOException(message)
{
    public ServerTrouble Trouble => trouble;

    /// <summary>What an exception at the server's start means for the player.</summary>
    public static ServerTrouble TroubleIn(Exception error) => error switch
    {
        ServerTroubleException known => known.Trouble,
        _ when FullDisk.IsReasonOf(error) => ServerTrouble.DiskFull,

        // The second error means that the journal's index finds no room, and the third that a user's
        // share of the disk is used up.
        SqliteException { SqliteExtendedErrorCode: raw.SQLITE_FULL or raw.SQLITE_IOERR_SHMSIZE or raw.SQLITE_IOERR_WRITE }
            => ServerTrouble.DiskFull,
        SqliteException { SqliteErrorCode: raw.SQLITE_READONLY or raw.SQLITE_CANTOPEN or raw.SQLITE_PERM }
            or UnauthorizedAccessException or IOException => ServerTrouble.NotWritable,
        _ => ServerTrouble.Unknown,
    };
}
