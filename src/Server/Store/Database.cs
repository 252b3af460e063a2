using Microsoft.Data.Sqlite;

namespace Yorunami.Server;

/// <summary>The server's one SQLite file. Statements name their values $1, $2 and so on.</summary>
internal sealed class Database : IDisposable
{
    private const string Schema = """
        PRAGMA journal_mode = WAL;
        PRAGMA synchronous = NORMAL;
        PRAGMA cache_size = -16000;
        CREATE TABLE IF NOT EXISTS players (
            id INTEGER PRIMARY KEY, state TEXT NOT NULL, name TEXT UNIQUE, sns TEXT UNIQUE, lead_code TEXT UNIQUE);
        CREATE TABLE IF NOT EXISTS counters (name TEXT PRIMARY KEY, last INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS replies (
            slot INTEGER PRIMARY KEY, number INTEGER NOT NULL, request TEXT NOT NULL, sealed_model TEXT NOT NULL);
        """;

    private readonly SqliteConnection connection;
    private readonly Dictionary<string, SqliteCommand> prepared = [];
    private SqliteTransaction? transaction;

    public Database(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        connection.Open();
        Execute(Schema);
    }

    /// <summary>Grows with every row that is inserted, updated or deleted.</summary>
    public int Writes => SQLitePCL.raw.sqlite3_total_changes(connection.Handle);

    /// <summary>Rolls back when it is disposed without a commit.</summary>
    public SqliteTransaction Begin() => transaction = connection.BeginTransaction(deferred: true);

    public void Execute(string sql, params ReadOnlySpan<object?> values) => Command(sql, values).ExecuteNonQuery();

    /// <summary>The first column of the first row, if there is one.</summary>
    public object? Scalar(string sql, params ReadOnlySpan<object?> values) => Command(sql, values).ExecuteScalar();

    public void Dispose()
    {
        foreach (var command in prepared.Values)
        {
            command.Dispose();
        }

        connection.Dispose();
    }

    private SqliteCommand Command(string sql, ReadOnlySpan<object?> values)
    {
        if (!prepared.TryGetValue(sql, out var command))
        {
            command = prepared[sql] = new SqliteCommand(sql, connection);
        }

        command.Transaction = transaction?.Connection is null ? null : transaction;
        command.Parameters.Clear();
        for (var i = 0; i < values.Length; i++)
        {
            command.Parameters.AddWithValue($"${i + 1}", values[i] ?? DBNull.Value);
        }

        return command;
    }
}
