using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

public sealed class TownArenaTests() : ServerTest(Townspeople.Lively)
{
    [Fact]
    public void ANewCityHasARankingWithoutTheStationAndTheStrongFightMore()
    {
        var town = Server.Get<Town>();
        var rows = Server.Do(() => Server.Get<ArenaRanking>().Page(ArenaWeek.NumberOf(Now)));
        var strengths = rows.ConvertAll(row => town.Find(row.Id)!.Strength);

        Assert.Equal(town.All.Count(each => each.Hours != Hours.Never && !each.IsOfficial), rows.Count);
        Assert.DoesNotContain(rows, row => row.Id == town.Station!.Id);
        Assert.True(strengths[..10].Average() > 2 * strengths[^10..].Average());
        Assert.Contains(rows, row => row.Points % 100 != 0);
    }

    [Fact]
    public void WhoHasAHabitIsNobodysOpponent()
    {
        var odd = Server.Get<Town>().All.Where(each => each.Habit is not (Habit.None or Habit.Alone)).ToList();
        foreach (var who in odd)
        {
            Change(player =>
            {
                (player.Rank, player.ArenaEnergy) = (6, new Energy(20, Now));
                player.Units.ForEach(unit => unit.Level = who.Strength);
            });

            Assert.DoesNotContain(who.Id, Enumerable.Range(0, 20).Select(_ => Opponent()).ToList());
        }
    }

    private int Opponent() => (int)JsonNode.Parse(
        (string)Sora.Ask(ApiPaths.ARENA_START_BATTLE).Answer["battleData"]!["player"]!["playerMsg"]!)!["playerId"]!;
}
