namespace Yorunami.Server.Tests;

/// <summary>The same seed gives the same city, however time passes there.</summary>
public sealed class SameCityTests
{
    private static readonly TimeSpan Week = TimeSpan.FromDays(7);

    // The tables that differ each time, since what is encrypted in them depends on no seed.
    private static readonly string[] Secrets = ["replies"];

    [Fact]
    public void OneSeedGivesTheSameRowsForAWeekInOneJumpInMinutesAndWithKillsBetween()
    {
        var inOneJump = RowsAfterAWeek(Week);

        Assert.Equal(inOneJump, RowsAfterAWeek(TimeSpan.FromMinutes(1)));
        Assert.Equal(inOneJump, RowsAfterAWeek(TimeSpan.FromHours(12), isKilled: true));
        Assert.NotEqual(inOneJump, RowsAfterAWeek(Week, seed: 2));
    }

    // All that is stored after the city's first week.
    // step: The time that passes at once.
    // isKilled: Whether the server is killed at each step.
    private static List<string> RowsAfterAWeek(TimeSpan step, bool isKilled = false, int seed = 1)
    {
        using var server = new TestServer(townspeople: Townspeople.Lively, seed: seed);
        using (var person = new BareClient(server))
        {
            person.Join("そら");
            var applications = server.Get<FriendApplications>();
            server.Do(() => server.Get<Town>().All.Take(20).ToList().ForEach(who => applications.Apply(person.PlayerId, who.Id)));
        }

        var end = server.Now + Week;
        while (server.Now < end)
        {
            if (isKilled) server.Kill();
            server.Now += step;
            server.Start();
            server.Tick();
            if (isKilled) server.Restart();
        }

        // Setting the time has the server do all that is still due.
        server.Now = server.Now;
        Assert.Empty(server.Log.Errors);
        return server.Do(() => Rows(server.Get<Database>()));
    }

    private static List<string> Rows(Database database)
    {
        var tables = database.Rows<string>("SELECT name FROM sqlite_schema WHERE type = 'table'").Except(Secrets);
        var rows = tables.SelectMany(table =>
            database.Rows<string>($"SELECT json_array('{table}', {ColumnsOf(database, table)}) FROM {table}"));
        return [.. rows.Order(StringComparer.Ordinal)];
    }

    // The columns to compare, as an SQL list.
    private static string ColumnsOf(Database database, string table)
    {
        // A booking's number only says which of several comes first at the same time. An account's codes depend on no seed.
        var names = database.Rows<string>("SELECT name FROM pragma_table_info($1)", table);
        var columns = names.Where(name => (table, name) is not ("agenda", "id"))
            .Select(name => name == "state" ? "json_remove(state, '$.Account')" : $"\"{name}\"");
        return string.Join(", ", columns);
    }
}
