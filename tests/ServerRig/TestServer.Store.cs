using System.Security.Cryptography;
using System.Text;

namespace Yorunami.ServerRig;

public sealed partial class TestServer
{
    /// <summary>When the copy was taken from which a damaged store was brought back last.</summary>
    public DateTimeOffset? RescuedTo =>
        Rescues.LatestTime(Get<Database>()) is > 0 and var time ? DateTimeOffset.FromUnixTimeMilliseconds(time) : null;

    /// <summary>For the store to grow, until the next start. Without any, the disk takes nothing at all.</summary>
    public void LeaveRoom(int pages = int.MaxValue / 2)
    {
        var database = Get<Database>();
        database.Execute($"PRAGMA query_only = {pages == 0}");
        database.Execute($"PRAGMA max_page_count = {database.First<int>("PRAGMA page_count") + pages}");
    }

    /// <inheritdoc cref="GameServer.KeepCopy"/>
    public void KeepCopy() => running!.KeepCopy();

    /// <summary>As <see cref="Read{T}"/>, from the newest copy of the store.</summary>
    internal T ReadCopy<T>(int playerId, Func<Player, T> read)
    {
        using var copy = new Database(new StoreCopies(Settings.StoreFile).All[0].Path);
        return read(new PlayerStore(copy, new Cards(copy), Get<GameClock>(), Log).Get(playerId));
    }

    /// <summary>Every connection is lost, and the next start finds the store like that.</summary>
    public void Damage(StoreHarm harm)
    {
        Kill();
        var bytes = File.ReadAllBytes(Settings.StoreFile);
        File.Delete(Settings.StoreFile);
        if (harm == StoreHarm.Lost) return;
        const int Page = 4096;
        if (harm == StoreHarm.Zeroed)
            for (var start = Page; start < bytes.Length; start += 2 * Page) Array.Clear(bytes, start, Page);
        var left = harm switch { StoreHarm.Emptied => 0, StoreHarm.Cut => bytes.Length / 2, _ => bytes.Length };
        File.WriteAllBytes(Settings.StoreFile, bytes[..left]);
    }

    /// <summary>Until the next start the store takes only that many more writes of a row; the next fails as "killed".</summary>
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

    /// <summary>Differs whenever any row of the store does.</summary>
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
