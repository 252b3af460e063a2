namespace Yorunami.Server.Tests;

public sealed class StateTests() : ServerTest
{
    [Theory]
    [InlineData("Stall", """{"ByHour":[5]}""")]
    [InlineData("Festival", """{"ByQuest":{"132101":4}}""")]
    public void OneThatCannotBeReadKeepsNobodyFromTheRestAndIsKept(string key, string text)
    {
        for (var time = 1; time <= 2; time++)
        {
            Server.Do(() => Server.Get<Database>().Execute(
                $"UPDATE players SET state = json_set(state, '$.{key}', json($1))", text));
            Assert.Equal(ApiInfoCode.SUCCESS, LogInAgain().Code);
            Change(player => player.State<StallVisits>().ByHour[5] = player.State<FestivalClears>().ByQuest[132101] = time);

            Assert.Equal((10_000, time), (Read(player => player.Gold), Read(player => player.State<StallVisits>().ByHour[5])));
            Assert.Equal(text, Server.Do(() => Server.Get<Database>().First<string>(
                $"""SELECT state -> '$."{key}.unread-{time}"' FROM players""")));
        }

        Assert.Equal(2, Server.Log.Errors.Count);
        Server.Log.Errors.Clear();
    }

    [Fact]
    public void OneOfAPeriodTakesThePlaceOfNoOther() =>
        Assert.Throws<InvalidOperationException>(() => Change(player => player.Set(new FestivalClears())));
}
