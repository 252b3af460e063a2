namespace Yorunami.Content.Tests;

/// <summary>
/// Songs are a reward, and attention pays, at either speed. "check --fight QUEST LEVEL styles" prints the figures behind it.
/// </summary>
public sealed class PlayStyleTests : WorldBattleTest
{
    private const int Fights = 20, Double = 2;

    private static readonly int[] Band = [BattleSetUp.Minamo, BattleSetUp.Hokuto, BattleSetUp.Chirin, 100711];

    /// <summary>Levels at which the automatic mode wins about every second time, or less.</summary>
    [Theory]
    [InlineData(110310, 20, 0)]
    [InlineData(110310, 20, Double)]
    [InlineData(110410, 28, 0)]
    [InlineData(110410, 28, Double)]
    public void SongsWinWhatBlowsLoseAndAttentionBeatsTheAutomaticMode(int quest, int level, int speed)
    {
        var (blows, songs) = (Fight(PlayStyle.PlainBlows), Fight(PlayStyle.SongsAlone));
        var (attentive, automatic) = (Fight(PlayStyle.Attentive), Fight(PlayStyle.Automatic));

        Assert.InRange(songs.Wins, blows.Wins + Fights / 4, Fights);
        Assert.InRange(songs.Wins, automatic.Wins, Fights);
        Assert.InRange(attentive.Wins, automatic.Wins + 1, Fights);

        StyleTrial Fight(PlayStyle style) => Try(style, speed, quest, () => BattleSetUp.Team(level, Band));
    }

    [Fact]
    public void AUnionSkillIsWorthTheTapThatTheAutomaticModeLeavesToThePlayer()
    {
        var (tapped, leftAlone) = (Fight(PlayStyle.Automatic), Fight(PlayStyle.LeftAlone));
        Assert.InRange(tapped.HpLeft, leftAlone.HpLeft * 1.25, 100);

        StyleTrial Fight(PlayStyle style) => Try(style, 0, 110110, () => BattleSetUp.Team(level: 6, Band));
    }

    /// <summary>It has the HP for many fights, and poison takes a share.</summary>
    [Theory]
    [InlineData(700001)]
    [InlineData(700003)]
    public void APoisonousDiscHelpsAgainstARaidBossButDoesNotDoTheWork(int boss)
    {
        var (plain, poisonous) = (Fight(disc: 0), Fight(disc: 20025));
        Assert.InRange(poisonous.RaidDamage / plain.RaidDamage, 1.05, 1.6);

        StyleTrial Fight(int disc) => Try(PlayStyle.Automatic, 0, boss, () =>
        {
            var team = BattleSetUp.Team(level: 30, Band);
            if (disc > 0) team.ForEach(unit => BattleSetUp.Wear(unit, disc));
            return team;
        });
    }

    private StyleTrial Try(PlayStyle style, int speed, int opponent, Func<List<UserUnitData>> team) =>
        StyleTrial.Of(Host, style, speed, Fights, opponent, team);
}
