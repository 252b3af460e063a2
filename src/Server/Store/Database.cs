using System.Globalization;
using System.Text;
using Microsoft.Data.Sqlite;
using Microsoft.Win32.SafeHandles;

namespace Yorunami.Server;

/// <summary>
/// The SQLite file in which the server stores everything. Statements name their values $1, $2 and so on. They stay prepared, so
/// never put a value into a statement's text.
/// </summary>
internal sealed partial class Database : IDisposable
{
    // The longest path that SQLite opens, in bytes. For a longer path, it gives the same error as for a missing permission.
    private const int LongestPath = 504;

    private readonly SqliteConnection connection;
    private readonly Dictionary<string, SqliteCommand> prepared = [];
    private SafeFileHandle? journal;

    private int writesAtLastCommit;

    /// <exception cref="ServerTroubleException">The path is too long.</exception>
    public Database(string path)
    {
        Disk = new Disk(FlushJournal);
        FilePath = Path.GetFullPath(path);
        if (Encoding.UTF8.GetByteCount(FilePath) > LongestPath)
            throw new ServerTroubleException(ServerTrouble.PathTooLong, $"SQLite opens no path as long as {FilePath}.");
        Directory.CreateDirectory(Path.GetDirectoryName(FilePath)!);
        var settings = new SqliteConnectionStringBuilder { DataSource = FilePath, Pooling = false };
        connection = new SqliteConnection(settings.ToString());
        try
        {
            LetOnlyOwnerUse(FilePath);
            connection.Open();

            // A negative cache size counts kilobytes instead of pages.
            Execute("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA cache_size = -16000");
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    public string FilePath { get; }

    public Disk Disk { get; }

    /// <summary>Whether a copy of the file has to be made soon, because something in it must survive the file's loss.</summary>
    public bool MustBeCopied { get; set; }

    /// <inheritdoc cref="ServerSettings.SurvivesPowerCuts"/>
    public bool SurvivesPowerCuts { get; set; } = true;

    /// <summary>How many rows have been inserted, updated or deleted since the file was opened.</summary>
    public int Writes => SQLitePCL.raw.sqlite3_total_changes(connection.Handle);

    /// <summary>Whether a <see cref="Transaction"/> has begun that is neither committed nor disposed.</summary>
    public bool IsInTransaction { get; private set; }

    public bool HasTables => Exists("SELECT 1 FROM sqlite_schema");

    // This can be false even after BEGIN, because SQLite rolls everything back by itself after some errors.
    private bool IsSqliteInTransaction => SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0;

    /// <summary>Begins a transaction, which is rolled back if it is disposed without a commit.</summary>
    public Transaction Begin() => new(this);

    /// <summary>
    /// Runs work that has several transactions, and writes all of them to the file when the work is done. If a transaction fails,
    /// only its own changes are undone. But if the work itself throws an exception, nothing is written.
    /// </summary>
    public void InOneWrite(Action work)
    {
        Execute("BEGIN");
        try
        {
            work();
            if (IsSqliteInTransaction) Execute("COMMIT");
            NoteCommit();
        }
        finally
        {
            if (IsSqliteInTransaction) Execute("ROLLBACK");
        }
    }

    /// <summary>Returns the number of rows that were changed.</summary>
    public int Execute(string sql, params ReadOnlySpan<object?> values) => Command(sql, values).ExecuteNonQuery();

    /// <summary>The first column of a query's first row, or null if the query finds nothing.</summary>
    public object? Scalar(string sql, params ReadOnlySpan<object?> values) => Command(sql, values).ExecuteScalar();

    public bool Exists(string sql, params ReadOnlySpan<object?> values) => Scalar(sql, values) is not null;

    /// <summary>The first row that a query finds, in the form of <see cref="Rows"/>. If there is none, null or 0.</summary>
    public T? First<T>(string sql, params ReadOnlySpan<object?> values) => Rows<T>(sql, values).FirstOrDefault();

    /// <summary>
    /// All rows that a query finds, each as a number or a text, or as a record or tuple whose constructor takes
    /// the columns in their order.
    /// </summary>
    public List<T> Rows<T>(string sql, params ReadOnlySpan<object?> values)
    {
        using var row = Command(sql, values).ExecuteReader();
        List<T> rows = [];
        while (row.Read()) rows.Add(RowReader<T>.Read(row));

        return rows;
    }

    public void Dispose()
    {
        foreach (var command in prepared.Values) command.Dispose();
        connection.Dispose();
        journal?.Dispose();
    }

    private void NoteCommit()
    {
        // A transaction inside InOneWrite isn't in the file yet. InOneWrite calls this again at its end.
        if (!SurvivesPowerCuts || IsSqliteInTransaction) return;
        if (writesAtLastCommit == Writes) return;

        writesAtLastCommit = Writes;
        Disk.NoteCommit();
    }

    // Brings all commits to the disk. They are in the journal until SQLite carries them over into the store. SQLite could flush
    // the journal itself, but then every request would have to wait for the disk.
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
            // The database was closed meanwhile. Closing it has carried everything over into the store.
        }
    }

    private SqliteCommand Command(string sql, ReadOnlySpan<object?> values)
    {
        if (!prepared.TryGetValue(sql, out var command))
        {
            command = new SqliteCommand(sql, connection);
            prepared[sql] = command;
        }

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

            // Outside InOneWrite, the savepoint itself begins SQLite's transaction, which is rolled back as a whole. Inside
            // InOneWrite there may be earlier transactions, whose changes must stay.
            undo = database.IsSqliteInTransaction ? "ROLLBACK TO work; RELEASE work" : "ROLLBACK";
            database.Execute("SAVEPOINT work");
            database.IsInTransaction = true;
        }

        public void Commit()
        {
            database.Execute("RELEASE work");
            isCommitted = true;
            database.IsInTransaction = false;
            database.NoteCommit();
        }

        public void Dispose()
        {
            if (isCommitted) return;
            database.IsInTransaction = false;
            if (database.IsSqliteInTransaction) database.Execute(undo);
        }
    }

    private static class RowReader<T>
    {
        // The constructor of a record or tuple, or null if T is a number or a text.
        private static readonly System.Reflection.ConstructorInfo? Constructor =
            Type.GetTypeCode(Underlying(typeof(T))) == TypeCode.Object ? typeof(T).GetConstructors().Single() : null;

        private static readonly Type[] Columns = [.. (Constructor?.GetParameters() ?? []).Select(each => each.ParameterType)];

        public static T Read(SqliteDataReader row)
        {
            if (Constructor is null) return Cell(row, 0, typeof(T)) is T value ? value : default!;

            return (T)Constructor.Invoke([.. Columns.Select((type, column) => Cell(row, column, type))]);
        }

        private static object? Cell(SqliteDataReader row, int column, Type type)
        {
            if (row.IsDBNull(column)) return null;

            var bare = Underlying(type);
            return bare.IsEnum
                ? Enum.ToObject(bare, row.GetInt64(column))
                : Convert.ChangeType(row.GetValue(column), bare, CultureInfo.InvariantCulture);
        }

        private static Type Underlying(Type type) => Nullable.GetUnderlyingType(type) ?? type;
    }
}
