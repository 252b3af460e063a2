using System.Buffers.Binary;
using Microsoft.Data.Sqlite;

namespace Yorunami.Server;

// Its file: whether that is sound, whom it belongs to, and copies of it.
internal sealed partial class Database
{
    // Stands in the header of each copy, at the place that SQLite leaves to the program.
    private const int CopyMark = 0x636F7079, MarkPlace = 68;

    /// <summary>The file was damaged since it was opened. Only the next start can put a copy in its place.</summary>
    public bool IsSpoilt { get; private set; }

    // A page that was lost in the middle of a long text leaves the file's structure whole.
    private bool IsSound => Scalar("PRAGMA quick_check(1)") is "ok"
        && !(Exists("SELECT 1 FROM sqlite_schema WHERE name = 'players'")
            && Exists("SELECT 1 FROM players WHERE NOT json_valid(state)"));

    /// <summary>Nothing is wrong with what was to be stored: the disk is full, or another program holds the file.</summary>
    public static bool IsOutage(Exception error) => !IsDamage(error) && error is SqliteException
    {
        SqliteErrorCode: SQLitePCL.raw.SQLITE_FULL or SQLitePCL.raw.SQLITE_IOERR or SQLitePCL.raw.SQLITE_CANTOPEN
            or SQLitePCL.raw.SQLITE_READONLY or SQLitePCL.raw.SQLITE_BUSY or SQLitePCL.raw.SQLITE_LOCKED,
    };

    /// <returns>None when the file is damaged, or no store at all.</returns>
    public static Database? OpenSound(string path)
    {
        Database? database = null;
        try
        {
            database = new Database(path);
            if (database.IsSound) return database;
        }
        catch (SqliteException error) when (IsDamage(error))
        {
            // As damaged as one that says so itself.
        }

        database?.Dispose();
        return null;
    }

    /// <summary>
    /// A copy that somebody has put in the store's place: the journal beside it belongs to the store before, and SQLite would mix
    /// the two. To be called before anybody opens it.
    /// </summary>
    public static void DropJournalOfAnother(string path)
    {
        if (!File.Exists(path)) return;
        var mark = new byte[sizeof(int)];
        using (var file = File.OpenHandle(path, share: FileShare.ReadWrite)) RandomAccess.Read(file, mark, MarkPlace);
        if (BinaryPrimitives.ReadInt32BigEndian(mark) != CopyMark) return;
        File.Delete(path + "-wal");
        File.Delete(path + "-shm");
    }

    public void NoteFailure(Exception error) => IsSpoilt |= IsDamage(error);

    /// <summary>From now on its own journal counts, whatever it was copied from.</summary>
    public void BecomeStore()
    {
        if (Scalar("PRAGMA application_id") is 0L) return;
        Execute("PRAGMA application_id = 0");
        Execute("PRAGMA wal_checkpoint(TRUNCATE)");
    }

    /// <summary>Others may go on writing meanwhile. The copy has its name only once it is complete and checked.</summary>
    /// <exception cref="IOException">The copy is not sound, so neither is this.</exception>
    public void CopyTo(string path)
    {
        var unfinished = path + ".part";
        File.Delete(unfinished);
        try
        {
            using (var copy = new Database(unfinished))
            {
                connection.BackupDatabase(copy.connection);
                copy.Execute($"PRAGMA application_id = {CopyMark}");
            }

            using (var copy = OpenSound(unfinished))
            {
                if (copy is not { HasTables: true }) throw new IOException($"{FilePath} is damaged.");
            }

            File.Move(unfinished, path, overwrite: true);
        }
        finally
        {
            File.Delete(unfinished);
        }
    }

    private static bool IsDamage(Exception error) => error
        is SqliteException { SqliteErrorCode: SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB }
        or SqliteException { SqliteExtendedErrorCode: SQLitePCL.raw.SQLITE_IOERR_SHORT_READ };

    // SQLite gives new files beside it the same rights. A file that is there is never opened for this: closing it again would
    // take away the locks of a connection that this process has already.
    private static void KeepToOwner(string path)
    {
        const UnixFileMode Owner = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        if (OperatingSystem.IsWindows()) return;
        if (!File.Exists(path))
        {
            var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write, UnixCreateMode = Owner };
            new FileStream(path, options).Dispose();
        }

        try
        {
            foreach (var file in (string[])[path, path + "-wal", path + "-shm"])
            {
                if (File.Exists(file)) File.SetUnixFileMode(file, Owner);
            }
        }
        catch (UnauthorizedAccessException)
        {
            // Somebody else's, who lets us write it.
        }
    }
}
