using System.IO.Compression;
using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

/// <summary>
/// Stores as the game has written them, one from each time when there was something new to store. Players still have them all, so
/// none is ever changed or removed.
/// </summary>
public sealed class GoldenStoreLint : IDisposable
{
    // The game goes on writing these by itself.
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

    // The game's own connection then also sees the store as it was.
    private void Open(string file)
    {
        server.Kill();
        var golden = Path.Combine(server.Settings.DataFolder, "golden.db");
        using (var packed = new GZipStream(File.OpenRead(Path.Combine(Folder, file)), CompressionMode.Decompress))
        using (var unpacked = File.Create(golden)) packed.CopyTo(unpacked);
        File.Copy(golden, server.Settings.StoreFile, overwrite: true);
        using (var store = new Database(golden))
            server.Now = DateTimeOffset.FromUnixTimeMilliseconds(store.First<long>("SELECT latest FROM clock"));
        server.Start();
        Store.Execute("ATTACH $1 AS golden", golden);
    }

    private IEnumerable<string> LostRows() =>
        from table in Store.Rows<string>("""
            SELECT name FROM golden.sqlite_schema WHERE type = 'table' INTERSECT SELECT name FROM main.sqlite_schema
            """).Except(Changing)
        let columns = string.Join(", ", Store.Rows<string>("""
            SELECT name FROM pragma_table_info($1, 'golden') INTERSECT SELECT name FROM pragma_table_info($1, 'main')
            """, table).Except(["state"]))
        let lost = Store.First<int>(
            $"SELECT count(*) FROM (SELECT {columns} FROM golden.{table} EXCEPT SELECT {columns} FROM main.{table})")
        where lost > 0
        select $"{table}: {lost} rows";

    private IEnumerable<string> LostProperties()
    {
        var givenUp = DocumentProperties.Listed().Where(property => property.Fate != "").Select(property => property.Name).ToHashSet();
        return
            from player in Store.Rows<(int Id, string Then, string Now)>(
                "SELECT id, old.state, new.state FROM golden.players AS old JOIN main.players AS new USING (id)")
            from lost in Values(player.Then).Except(Values(GoldenStore.Rewrite(player.Now)))
            where !givenUp.Contains(lost.Property)
            select $"{player.Id}: {lost.Property} {lost.Value}";
    }

    private static IEnumerable<(string Property, string Value)> Values(string document) =>
        DocumentProperties.ValuesOf(JsonNode.Parse(document)).Select(each => (each.Property, $"{each.Value}"));
}
