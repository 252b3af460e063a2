namespace Yorunami.Server.Tests;

/// <summary>
/// The states in which features keep what belongs to a player. Where one can't be read, a new one takes its place, and the old
/// text stays beside it.
/// </summary>
public sealed class StateTests() : ServerTest
{
    [Theory]
    [InlineData("Stall", """{"ByHour":[5]}""")]
    [InlineData("Festival", """{"ByQuest":{"132101":4}}""")]
    public void OneThatCannotBeReadKeepsNobodyFromTheRestAndIsKept(string key, string text)
    {
        for (var time = 1; time <= 2; time++)
        {
            var spoil = $"UPDATE players SET state = json_set(state, '$.{key}', json($1))";
            Server.Do(() => Server.Get<Database>().Execute(spoil, text));
            Assert.Equal(ApiInfoCode.SUCCESS, LogInAgain().Code);
            Change(player =>
            {
                player.State<StallVisits>().ByHour[5] = time;
                player.State<FestivalClears>().ByQuest[132101] = time;
            });

            Assert.Equal((10_000, time), Read(player => (player.Gold, player.State<StallVisits>().ByHour[5])));
            var unread = $"""SELECT state -> '$."{key}.unread-{time}"' FROM players""";
            Assert.Equal(text, Server.Do(() => Server.Get<Database>().First<string>(unread)));
        }

        Assert.Equal(2, Server.Log.Errors.Count);
        Server.Log.Errors.Clear();
    }

    [Fact]
    public void OneOfAPeriodTakesThePlaceOfNoOther() =>
        Assert.Throws<InvalidOperationException>(() => Change(player => player.Set(new FestivalClears())));
}
