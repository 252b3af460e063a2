using System.Security.Cryptography;
using System.Text;

namespace Yorunami.ServerRig;

public sealed partial class TestServer
{
    /// <summary>The time of the copy that last took the place of a damaged store, or null if none ever did.</summary>
    public DateTimeOffset? RescuedTo
    {
        get
        {
            var time = Rescues.LatestTime(Get<Database>());
            return time > 0 ? DateTimeOffset.FromUnixTimeMilliseconds(time) : null;
        }
    }

    /// <summary>
    /// Limits by how many pages the store may grow until the next start, like a full disk. With 0 pages, nothing can be written.
    /// </summary>
    public void LeaveRoom(int pages = int.MaxValue / 2)
    {
        var database = Get<Database>();
        database.Execute($"PRAGMA query_only = {pages == 0}");
        database.Execute($"PRAGMA max_page_count = {database.First<int>("PRAGMA page_count") + pages}");
    }

    public void KeepCopy() => running!.KeepCopy();

    /// <summary>Reads a player as the newest copy of the store has them.</summary>
    internal T ReadCopy<T>(int playerId, Func<Player, T> read)
    {
        using var copy = new Database(new StoreCopies(Settings.StoreFile).FindAll()[0].Path);
        return read(new PlayerStore(copy, new Cards(copy), Get<GameClock>(), Log).Get(playerId));
    }

    /// <summary>Kills the server, and damages the store that its next start will find.</summary>
    public void Damage(StoreHarm harm)
    {
        Kill();
        var bytes = File.ReadAllBytes(Settings.StoreFile);
        File.Delete(Settings.StoreFile);
        switch (harm)
        {
            case StoreHarm.Lost:
                return;
            case StoreHarm.Emptied:
                bytes = [];
                break;
            case StoreHarm.Cut:
                bytes = bytes[..(bytes.Length / 2)];
                break;
            case StoreHarm.Zeroed:
                const int Page = 4096;
                for (var start = Page; start < bytes.Length; start += 2 * Page) Array.Clear(bytes, start, Page);
                break;
        }

        File.WriteAllBytes(Settings.StoreFile, bytes);
    }

    /// <summary>
    /// Lets the store take only this many more writes of a row until the next start. Every later one fails with the word
    /// "killed".
    /// </summary>
    public void FailAfter(int writes)
    {
        var database = Get<Database>();
        database.Execute($"CREATE TEMP TABLE fuse AS SELECT {writes} AS rest");
        var tables = database.Rows<string>("SELECT name FROM sqlite_schema WHERE type = 'table' AND name NOT LIKE 'sqlite%'");
        foreach (var table in tables)
        {
            foreach (var write in (string[])["INSERT", "UPDATE", "DELETE"])
            {
                database.Execute($"""
                    CREATE TEMP TRIGGER [{table} {write}] AFTER {write} ON [{table}] BEGIN
                    UPDATE fuse SET rest = rest - 1; SELECT RAISE(FAIL, 'killed') FROM fuse WHERE rest < 0; END
                    """);
            }
        }
    }

    /// <summary>A hash of all rows in the store, to see whether any of them has changed.</summary>
    public string Fingerprint()
    {
        var database = Get<Database>();
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var table in database.Rows<string>("SELECT name FROM sqlite_schema WHERE type = 'table' ORDER BY name"))
        {
            var columns = database.Rows<string>("SELECT name FROM pragma_table_info($1)", table)
                .Select(name => $"quote([{name}])");
            foreach (var row in database.Rows<string>($"SELECT {string.Join(" || ", columns)} FROM [{table}] ORDER BY 1"))
                hash.AppendData(Encoding.UTF8.GetBytes(row));
        }

        return Convert.ToHexString(hash.GetHashAndReset());
    }
}
