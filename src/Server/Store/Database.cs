using System.Globalization;
using System.Text;
using Microsoft.Data.Sqlite;
using Microsoft.Win32.SafeHandles;

namespace Yorunami.Server;

/// <summary>
/// The server's one SQLite file. Statements name their values $1, $2 and so on, and stay prepared: never put a value into
/// a statement's text.
/// </summary>
internal sealed partial class Database : IDisposable
{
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

    /// <summary>Tests do without it, which saves them much waiting.</summary>
    public bool SurvivesPowerCuts { get; set; } = true;

    /// <summary>Grows with every row that is inserted, updated or deleted.</summary>
    public int Writes => SQLitePCL.raw.sqlite3_total_changes(connection.Handle);

    public bool IsInTransaction { get; private set; }

    /// <summary>False for a file that has only just been made.</summary>
    public bool HasTables => Exists("SELECT 1 FROM sqlite_schema");

    // After some errors SQLite has rolled everything back by itself.
    private bool HasUncommitted => SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0;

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
