using System.IO.Compression;
using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

/// <summary>
/// Opens stores that earlier games have written, one from each time when there was something new to store. Players may still have
/// such stores, so none of these files is ever changed or removed.
/// </summary>
public sealed class GoldenStoreLint : IDisposable
{
    // The tables into which the server writes as soon as it starts.
    private static readonly string[] Changing = ["agenda", "clock", "sqlite_sequence"];

    private static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "Store", "Golden");

    private static readonly string[] Files = [.. Directory.GetFiles(Folder).Select(file => Path.GetFileName(file)).Order()];

    private readonly TestServer server = new();

    public static TheoryData<string> Stores { get; } = [.. Files];

    private Database Store => server.Get<Database>();

    public void Dispose() => server.Dispose();

    [Theory, MemberData(nameof(Stores))]
    public void EachOpensWithNothingLost(string file)
    {
        Open(file);

        var lost = LostRows().Concat(LostProperties()).ToList();
        Assert.True(lost is [], $"{file} has lost\n{string.Join('\n', lost.Take(20))}");
        Assert.Equal(ApiInfoCode.SUCCESS, new BareClient(server).LogIn(Player.FirstPersonId, GoldenStore.Code).Code);
        Assert.Empty(server.Log.Errors);
    }

    [Fact]
    public void TheNewestHasAllThatThisGameStores()
    {
        Open(Files[^1]);

        var added = Store.Rows<string>("SELECT name FROM migrations EXCEPT SELECT name FROM golden.migrations");
        if (added is []) return;
        var next = $"golden/{Files.Length + 1:000}.db.gz";
        GoldenStore.Take(Path.Combine(AppContext.BaseDirectory, "../../..", next));
        Assert.Fail($"No golden store has {string.Join(", ", added)}. Put artifacts/{next} into tests/Server.Tests/Store/Golden");
    }

    // Starts the server with one of the stores. Its connection also sees the store as it was, as "golden".
    private void Open(string file)
    {
        server.Kill();
        var golden = Path.Combine(server.Settings.StoreFolder, "golden.db");
        using (var packed = new GZipStream(File.OpenRead(Path.Combine(Folder, file)), CompressionMode.Decompress))
        using (var unpacked = File.Create(golden)) packed.CopyTo(unpacked);
        File.Copy(golden, server.Settings.StoreFile, overwrite: true);
        using (var store = new Database(golden))
            server.Now = DateTimeOffset.FromUnixTimeMilliseconds(store.First<long>("SELECT latest FROM clock"));
        server.Start();
        Store.Execute("ATTACH $1 AS golden", golden);
    }

    // The tables from which rows are missing, as far as both stores have the same tables and columns.
    private IEnumerable<string> LostRows()
    {
        var tables = Store.Rows<string>("""
            SELECT name FROM golden.sqlite_schema WHERE type = 'table' INTERSECT SELECT name FROM main.sqlite_schema
            """);
        foreach (var table in tables.Except(Changing))
        {
            // A player's document may have another form now, so its values are compared by themselves.
            var names = Store.Rows<string>("""
                SELECT name FROM pragma_table_info($1, 'golden') INTERSECT SELECT name FROM pragma_table_info($1, 'main')
                """, table).Except(["state"]);
            var columns = string.Join(", ", names);
            var lost = Store.First<int>(
                $"SELECT count(*) FROM (SELECT {columns} FROM golden.{table} EXCEPT SELECT {columns} FROM main.{table})");
            if (lost > 0) yield return $"{table}: {lost} rows";
        }
    }

    // The values that are missing from the players' documents.
    private IEnumerable<string> LostProperties()
    {
        var givenUp = DocumentProperties.EverStored().Where(property => property.Fate != "").Select(property => property.Name);
        var names = givenUp.ToHashSet();
        var players = Store.Rows<(int Id, string Then, string Now)>(
            "SELECT id, old.state, new.state FROM golden.players AS old JOIN main.players AS new USING (id)");
        foreach (var (id, then, now) in players)
        {
            var lost = Values(then).Except(Values(GoldenStore.Rewrite(now)));
            foreach (var (property, value) in lost.Where(each => !names.Contains(each.Property)))
                yield return $"{id}: {property} {value}";
        }
    }

    private static IEnumerable<(string Property, string Value)> Values(string document) =>
        DocumentProperties.ValuesOf(JsonNode.Parse(document)).Select(each => (each.Property, $"{each.Value}"));
}
