using System.Buffers.Binary;
using System.Globalization;
using System.Text;
using Microsoft.Data.Sqlite;
using Microsoft.Win32.SafeHandles;

namespace Yorunami.Server;

/// <summary>
/// The server's one SQLite file. Statements name their values $1, $2 and so on, and stay prepared: never put a value into
/// a statement's text.
/// </summary>
internal sealed class Database : IDisposable
{
    // Stands in the header of each copy, at the place that SQLite leaves to the program.
    private const int CopyMark = 0x636F7079, MarkPlace = 68;

    // In bytes. SQLite refuses a longer one in the same words as what it may not open.
    private const int LongestPath = 504;

    private readonly SqliteConnection connection;
    private readonly Dictionary<string, SqliteCommand> prepared = [];
    private SafeFileHandle? journal;
    private int writesCommitted;

    /// <exception cref="ServerTroubleException">The path is too long.</exception>
    public Database(string path)
    {
        Disk = new Disk(FlushJournal);
        FilePath = Path.GetFullPath(path);
        if (Encoding.UTF8.GetByteCount(FilePath) > LongestPath)
            throw new ServerTroubleException(ServerTrouble.PathTooLong, $"SQLite opens no path as long as {FilePath}.");
        Directory.CreateDirectory(Path.GetDirectoryName(FilePath)!);
        connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        try
        {
            KeepToOwner(FilePath);
            connection.Open();
            Execute("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA cache_size = -16000");
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    public string FilePath { get; }

    /// <summary>Its commits don't wait for it; whoever tells of them does.</summary>
    public Disk Disk { get; }

    /// <summary>Something has come in that must not be lost with this file either.</summary>
    public bool OwesCopy { get; set; }

    /// <summary>The file was damaged since it was opened. Only the next start can put a copy in its place.</summary>
    public bool IsSpoilt { get; private set; }

    /// <summary>Tests do without it, which saves them much waiting.</summary>
    public bool SurvivesPowerCuts { get; set; } = true;

    /// <summary>Grows with every row that is inserted, updated or deleted.</summary>
    public int Writes => SQLitePCL.raw.sqlite3_total_changes(connection.Handle);

    public bool IsInTransaction { get; private set; }

    /// <summary>False for a file that has only just been made.</summary>
    public bool HasTables => Exists("SELECT 1 FROM sqlite_schema");

    // A page that was lost in the middle of a long text leaves the file's structure whole.
    private bool IsSound => Scalar("PRAGMA quick_check(1)") is "ok"
        && !(Exists("SELECT 1 FROM sqlite_schema WHERE name = 'players'")
            && Exists("SELECT 1 FROM players WHERE NOT json_valid(state)"));

    // After some errors SQLite has rolled everything back by itself.
    private bool HasUncommitted => SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0;

    public void NoteFailure(Exception error) => IsSpoilt |= IsDamage(error);

    /// <summary>Nothing is wrong with what was to be stored: the disk is full, or another program holds the file.</summary>
    public static bool IsOutage(Exception error) => !IsDamage(error) && error is SqliteException
    {
        SqliteErrorCode: SQLitePCL.raw.SQLITE_FULL or SQLitePCL.raw.SQLITE_IOERR or SQLitePCL.raw.SQLITE_CANTOPEN
            or SQLitePCL.raw.SQLITE_READONLY or SQLitePCL.raw.SQLITE_BUSY or SQLitePCL.raw.SQLITE_LOCKED,
    };

    /// <summary>Asks for the file alone, and gives it back.</summary>
    public static bool IsOpenElsewhere(string path)
    {
        if (!File.Exists(path)) return false;
        var alone = new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = 1 };
        using var connection = new SqliteConnection(alone.ToString());
        try
        {
            connection.Open();
            foreach (var sql in (string[])["PRAGMA locking_mode = EXCLUSIVE", "SELECT count(*) FROM sqlite_schema"])
            {
                using var command = new SqliteCommand(sql, connection);
                command.ExecuteScalar();
            }

            return false;
        }
        catch (SqliteException error)
        {
            return error.SqliteErrorCode == SQLitePCL.raw.SQLITE_BUSY;
        }
    }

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

    /// <summary>Rolls back when it is disposed without a commit.</summary>
    public Transaction Begin() => new(this);

    /// <summary>Its transactions each stand or fall alone, but reach the file together, at its end.</summary>
    public void InOneWrite(Action work)
    {
        Execute("BEGIN");
        try
        {
            work();
            if (HasUncommitted) Execute("COMMIT");
            NoteCommit();
        }
        finally
        {
            if (HasUncommitted) Execute("ROLLBACK");
        }
    }

    /// <returns>The number of rows that it has changed.</returns>
    public int Execute(string sql, params ReadOnlySpan<object?> values) => Command(sql, values).ExecuteNonQuery();

    /// <summary>The first column of the first row, if there is one.</summary>
    public object? Scalar(string sql, params ReadOnlySpan<object?> values) => Command(sql, values).ExecuteScalar();

    public bool Exists(string sql, params ReadOnlySpan<object?> values) => Scalar(sql, values) is not null;

    /// <summary>The first row as in <see cref="Rows"/>; without one, none or 0.</summary>
    public T? First<T>(string sql, params ReadOnlySpan<object?> values) => Rows<T>(sql, values).FirstOrDefault();

    /// <summary>
    /// Each row as a number or a text, or as a record or tuple whose constructor takes the columns in their
    /// order.
    /// </summary>
    public List<T> Rows<T>(string sql, params ReadOnlySpan<object?> values)
    {
        using var row = Command(sql, values).ExecuteReader();
        List<T> rows = [];
        while (row.Read()) rows.Add(Shape<T>.Read(row));

        return rows;
    }

    public void Dispose()
    {
        foreach (var command in prepared.Values) command.Dispose();
        connection.Dispose();
        journal?.Dispose();
    }

    private static bool IsDamage(Exception error) => error
        is SqliteException { SqliteErrorCode: SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB }
        or SqliteException { SqliteExtendedErrorCode: SQLitePCL.raw.SQLITE_IOERR_SHORT_READ };

    private void NoteCommit()
    {
        if (SurvivesPowerCuts && !HasUncommitted && writesCommitted != Writes)
        {
            writesCommitted = Writes;
            Disk.NoteCommit();
        }
    }

    // What is committed lies in the journal until SQLite carries it over, and SQLite's own flush would hold everybody up.
    private void FlushJournal()
    {
        try
        {
            journal ??= File.OpenHandle(
                $"{FilePath}-wal", access: FileAccess.ReadWrite, share: FileShare.ReadWrite | FileShare.Delete);
            RandomAccess.FlushToDisk(journal);
        }
        catch (Exception e) when (e is ObjectDisposedException or FileNotFoundException)
        {
            // It has been closed meanwhile, with all that it held carried over.
        }
    }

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

    private SqliteCommand Command(string sql, ReadOnlySpan<object?> values)
    {
        if (!prepared.TryGetValue(sql, out var command)) command = prepared[sql] = new SqliteCommand(sql, connection);
        command.Parameters.Clear();
        for (var i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"${i + 1}", values[i] ?? DBNull.Value);

        return command;
    }

    public sealed class Transaction : IDisposable
    {
        private readonly Database database;
        private readonly string undo;
        private bool isCommitted;

        public Transaction(Database database)
        {
            if (database.IsInTransaction) throw new InvalidOperationException("A transaction has begun already.");
            this.database = database;
            undo = database.HasUncommitted ? "ROLLBACK TO work; RELEASE work" : "ROLLBACK";
            database.Execute("SAVEPOINT work");
            database.IsInTransaction = true;
        }

        public void Commit()
        {
            database.Execute("RELEASE work");
            (isCommitted, database.IsInTransaction) = (true, false);
            database.NoteCommit();
        }

        public void Dispose()
        {
            if (isCommitted) return;
            database.IsInTransaction = false;
            if (database.HasUncommitted) database.Execute(undo);
        }
    }

    private static class Shape<T>
    {
        private static readonly System.Reflection.ConstructorInfo? Constructor =
            Type.GetTypeCode(Underlying(typeof(T))) == TypeCode.Object ? typeof(T).GetConstructors().Single() : null;

        private static readonly Type[] Columns = [.. (Constructor?.GetParameters() ?? []).Select(each => each.ParameterType)];

        public static T Read(SqliteDataReader row) => Constructor is null
            ? Cell(row, 0, typeof(T)) is T value ? value : default!
            : (T)Constructor.Invoke([.. Columns.Select((type, column) => Cell(row, column, type))]);

        private static object? Cell(SqliteDataReader row, int column, Type type) =>
            row.IsDBNull(column) ? null
            : Underlying(type).IsEnum ? Enum.ToObject(Underlying(type), row.GetInt64(column))
            : Convert.ChangeType(row.GetValue(column), Underlying(type), CultureInfo.InvariantCulture);

        private static Type Underlying(Type type) => Nullable.GetUnderlyingType(type) ?? type;
    }
}
