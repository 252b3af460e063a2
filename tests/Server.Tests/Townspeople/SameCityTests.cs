namespace Yorunami.Server.Tests;

public sealed class SameCityTests
{
    private static readonly TimeSpan Week = TimeSpan.FromDays(7);

    // Sealed replies, like account codes, are drawn from no seed.
    private static readonly string[] Secrets = ["replies"];

    [Fact]
    public void OneSeedGivesTheSameRowsForAWeekInOneJumpInMinutesAndWithKillsBetween()
    {
        var inOneJump = RowsAfterAWeek(Week);

        Assert.Equal(inOneJump, RowsAfterAWeek(TimeSpan.FromMinutes(1)));
        Assert.Equal(inOneJump, RowsAfterAWeek(TimeSpan.FromHours(12), isKilled: true));
        Assert.NotEqual(inOneJump, RowsAfterAWeek(Week, seed: 2));
    }

    private static List<string> RowsAfterAWeek(TimeSpan step, bool isKilled = false, int seed = 1)
    {
        using var server = new TestServer(townspeople: Townspeople.Lively, seed: seed);
        using (var person = new BareClient(server))
        {
            person.Join("そら");
            var applications = server.Get<FriendApplications>();
            server.Do(() => server.Get<Town>().All.Take(20).ToList().ForEach(who => applications.Apply(person.PlayerId, who.Id)));
        }

        for (var end = server.Now + Week; server.Now < end;)
        {
            if (isKilled) server.Kill();
            server.Now += step;
            server.Start();
            server.Tick();
            if (isKilled) server.Restart();
        }

        server.Now = server.Now;
        Assert.Empty(server.Log.Errors);
        return server.Do(() => Rows(server.Get<Database>()));
    }

    private static List<string> Rows(Database database) =>
    [
        .. database.Rows<string>("SELECT name FROM sqlite_schema WHERE type = 'table'").Except(Secrets)
            .SelectMany(table =>
                database.Rows<string>($"SELECT json_array('{table}', {ColumnsOf(database, table)}) FROM {table}"))
            .Order(StringComparer.Ordinal),
    ];

    // A booking's number only orders those that are due together.
    private static string ColumnsOf(Database database, string table) => string.Join(", ", database
        .Rows<string>("SELECT name FROM pragma_table_info($1)", table)
        .Where(column => (table, column) is not ("agenda", "id"))
        .Select(column => column == "state" ? "json_remove(state, '$.Account')" : $"\"{column}\""));
}
