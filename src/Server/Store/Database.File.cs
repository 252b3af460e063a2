using System.Buffers.Binary;
using Microsoft.Data.Sqlite;

namespace Yorunami.Server;

internal sealed partial class Database
{
    // The application_id by which a copy is known: the letters "copy".
    private const int CopyMark = 0x636F7079;

    // Where SQLite keeps the application_id in the file, in bytes from its start.
    private const int MarkOffset = 68;

    /// <summary>
    /// Whether the file has been damaged since it was opened. Only the next start of the server can put a copy in its place.
    /// </summary>
    public bool IsDamaged { get; private set; }

    private bool IsIntact
    {
        get
        {
            if (Scalar("PRAGMA quick_check(1)") is not "ok") return false;
            if (!Exists("SELECT 1 FROM sqlite_schema WHERE name = 'players'")) return true;

            // SQLite's own check finds no fault where a page is lost in the middle of a long text.
            return !Exists("SELECT 1 FROM players WHERE NOT json_valid(state)");
        }
    }

    /// <summary>Whether nothing can be stored for now, because the disk is full or another program holds the file.</summary>
    public static bool IsOutage(Exception error) => !MeansDamage(error) && error is SqliteException
    {
        SqliteErrorCode: SQLitePCL.raw.SQLITE_FULL or SQLitePCL.raw.SQLITE_IOERR or SQLitePCL.raw.SQLITE_CANTOPEN
            or SQLitePCL.raw.SQLITE_READONLY or SQLitePCL.raw.SQLITE_BUSY or SQLitePCL.raw.SQLITE_LOCKED,
    };

    /// <summary>Opens a file, or returns null when it is damaged or no database at all.</summary>
    public static Database? OpenIntact(string path)
    {
        Database? database = null;
        try
        {
            database = new Database(path);
            if (database.IsIntact) return database;
        }
        catch (SqliteException error) when (MeansDamage(error))
        {
            // The file is too badly damaged even to be checked.
        }

        database?.Dispose();
        return null;
    }

    /// <summary>
    /// Deletes the journal beside a copy that somebody has put in the store's place. The journal belongs to the store that was
    /// there before, and SQLite would mix the two. This has to be called before anybody opens the file.
    /// </summary>
    public static void DropJournalOfReplacedStore(string path)
    {
        if (!File.Exists(path)) return;
        var mark = new byte[sizeof(int)];
        using (var file = File.OpenHandle(path, share: FileShare.ReadWrite)) RandomAccess.Read(file, mark, MarkOffset);
        if (BinaryPrimitives.ReadInt32BigEndian(mark) != CopyMark) return;

        File.Delete(path + "-wal");
        File.Delete(path + "-shm");
    }

    public void NoteFailure(Exception error) => IsDamaged |= MeansDamage(error);

    /// <summary>With the mark, the next start would delete the journal.</summary>
    public void RemoveCopyMark()
    {
        if (Scalar("PRAGMA application_id") is 0L) return;
        Execute("PRAGMA application_id = 0");

        // The next start looks for the mark in the file itself, so this change must not stay in the journal.
        Execute("PRAGMA wal_checkpoint(TRUNCATE)");
    }

    /// <summary>
    /// Copies the database to another file, while others may go on writing. The copy gets its name only when
    /// it is complete and checked.
    /// </summary>
    /// <exception cref="IOException">The copy is damaged, and so this database is, too.</exception>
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

            using (var copy = OpenIntact(unfinished))
            {
                // Only a store that has tables is ever copied.
                if (copy is not { HasTables: true }) throw new IOException($"{FilePath} is damaged.");
            }

            File.Move(unfinished, path, overwrite: true);
        }
        finally
        {
            File.Delete(unfinished);
        }
    }

    // A read that ends too early means damage, although SQLite counts it among the errors of the disk.
    private static bool MeansDamage(Exception error) => error
        is SqliteException { SqliteErrorCode: SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB }
        or SqliteException { SqliteExtendedErrorCode: SQLitePCL.raw.SQLITE_IOERR_SHORT_READ };

    // Lets nobody but the owner read and write the database. A new file is made here and not by SQLite, which would let others
    // read it. The files that SQLite makes beside it get the same rights.
    private static void LetOnlyOwnerUse(string path)
    {
        const UnixFileMode Owner = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        if (OperatingSystem.IsWindows()) return;

        // An existing file must not be opened here. Closing it would release the locks of this process's other connections.
        if (!File.Exists(path))
        {
            var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write, UnixCreateMode = Owner };
            new FileStream(path, options).Dispose();
        }

        // Files that exist already may have other rights, if an earlier version has made them or somebody has copied them here.
        try
        {
            foreach (var file in (string[])[path, path + "-wal", path + "-shm"])
            {
                if (File.Exists(file)) File.SetUnixFileMode(file, Owner);
            }
        }
        catch (UnauthorizedAccessException)
        {
            // The file belongs to somebody else, who lets us write it.
        }
    }
}
