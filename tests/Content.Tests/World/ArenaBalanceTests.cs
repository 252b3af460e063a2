
/*
 * Plays 60 seeded arena fights at each of three levels and checks that neither side is favoured
 * and that few fights run out of time. A seed picks both bands, the battle is played to its end,
 * and the outcomes are summed up, printed and compared with wide bounds.
 */
namespace Yorunami.Content.Tests;

/// <summary>Arena fights between random bands of one level, both in automatic mode.</summary>
public sealed class ArenaBalanceTests(ITestOutputHelper output) : WorldBattleTest
{
    private const int Fights = 60, OwnId = 1, OtherId = 2;

    [Theory]
    [InlineData(10)]
    [InlineData(40)]
    [InlineData(70)]
    public void EqualsMostlySettleAFightInTimeAndEitherMayWin(int level)
    {
        // ToList is needed: without it, each of the sums below would play all the fights again.
        var fights = Enumerable.Range(1, Fights).Select(seed => Fight(level, seed)).ToList();

        var wins = fights.Count(fight => fight.IsWon);
        var timedOut = fights.Count(fight => fight.IsTimedOut);
        var seconds = fights.Average(fight => fight.Seconds);
        var shortest = fights.Min(fight => fight.Seconds);
        var actions = fights.Average(fight => fight.Actions);
        output.WriteLine($"Level {level}: {wins} of {Fights} won, {timedOut} out of time, {seconds:0} s, {actions:0} actions, "
            + $"shortest {shortest:0} s");
        // With 60 fights, 18 to 42 may be won, and at most 24 may run out of time.
        Assert.InRange(wins, Fights * 3 / 10, Fights * 7 / 10);
        Assert.InRange(timedOut, 0, Fights * 2 / 5);
    }

    private (bool IsWon, bool IsTimedOut, double Seconds, int Actions) Fight(int level, int seed)
    {
        // The seed has to be set before the bands are picked, as they draw from Chance.
        Chance.Seed(seed);
        var fighters = MasterDataManage.All<MUnit>().Where(unit => unit.skillC is not null).ToList();
        BattleSetUp.Arena(Band(OwnId), Band(OtherId));
        using var battle = new HeadlessBattle(Host);
        var isWon = battle.Play();
        // The time-out is state of the shared ArenaManager, so it is read before the next fight is
        // set up.
        return (isWon, ArenaManager.GetInstance().waveIsTimeOut, battle.Seconds, battle.Actions);

        // Each of the four places is drawn on its own, so a unit can appear twice in a band.
        List<UserUnitData> Band(int player) =>
            BattleSetUp.TeamOf(player, level, Enumerable.Range(0, 4).Select(_ => Chance.Pick(fighters).id));
    }
}
