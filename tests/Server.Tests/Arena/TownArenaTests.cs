/*
 * Runs a server with lively townspeople and checks the arena from two sides: who stands in a new
 * city's ranking, and whom a player can meet. The ranking is compared with the town's own list,
 * while opponents are read from the answers to real start requests.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

/// <summary>What townspeople do in the arena.</summary>
public sealed class TownArenaTests() : ServerTest(Townspeople.Lively)
{
    [Fact]
    public void ANewCityHasARankingWithoutTheStationAndTheStrongFightMore()
    {
        var town = Server.Get<Town>();
        var rows = Server.Do(() => Server.Get<ArenaRanking>().Page(ArenaWeek.NumberOf(Now)));
        var strengths = rows.ConvertAll(row => town.Find(row.Id)!.Level);

        Assert.Equal(town.All.Count(each => each.Hours != Hours.Never && !each.IsOfficial), rows.Count);
        Assert.DoesNotContain(rows, row => row.Id == town.Official!.Id);
        // Compares the average level of the first ten rows with that of the last ten, so single
        // exceptions do no harm.
        Assert.True(strengths[..10].Average() > 2 * strengths[^10..].Average());
        Assert.Contains(rows, row => row.Points % 100 != 0);
    }

    [Fact]
    public void WhoHasAHabitIsNobodysOpponent()
    {
        var odd = Server.Get<Town>().All.Where(each => each.Habit is not (Habit.None or Habit.Alone)).ToList();
        foreach (var who in odd)
        {
            // The energy is refilled for every townsperson, as twenty starts follow each time.
            Change(player =>
            {
                player.Rank = 6;
                player.ArenaEnergy = new Energy(20, Now);
                player.Units.ForEach(unit => unit.Level = who.Level);
            });

            Assert.DoesNotContain(who.Id, Enumerable.Range(0, 20).Select(_ => Opponent()).ToList());
        }
    }

    // Starts a fight.
    // Returns the opponent's id.
    private int Opponent()
    {
        var start = Sora.Ask(ApiPaths.ARENA_START_BATTLE).Answer;
        // The message is a string that itself contains JSON, so it has to be parsed a second time.
        var opponent = JsonNode.Parse((string)start["battleData"]!["player"]!["playerMsg"]!)!;
        return (int)opponent["playerId"]!;
    }
}
