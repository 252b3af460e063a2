namespace Yorunami.Content.Tests;

/// <summary>
/// Compares styles of play: who uses songs wins more often, and so does who pays attention. "check --fight QUEST LEVEL styles"
/// prints the figures.
/// </summary>
public sealed class PlayStyleTests : WorldBattleTest
{
    private const int Fights = 20, Double = 2;

    private static readonly int[] Band = [BattleSetUp.Minamo, BattleSetUp.Hokuto, BattleSetUp.Chirin, 100711];

    /// <param name="level">The band's level. The automatic mode wins about half of the fights at it, or fewer.</param>
    [Theory]
    [InlineData(110310, 20, 0)]
    [InlineData(110310, 20, Double)]
    [InlineData(110410, 28, 0)]
    [InlineData(110410, 28, Double)]
    public void SongsWinWhatBlowsLoseAndAttentionBeatsTheAutomaticMode(int quest, int level, int speed)
    {
        var blows = Fight(PlayStyle.PlainBlows);
        var songs = Fight(PlayStyle.SongsAlone);
        var attentive = Fight(PlayStyle.Attentive);
        var automatic = Fight(PlayStyle.Automatic);

        Assert.InRange(songs.Wins, blows.Wins + Fights / 4, Fights);
        Assert.InRange(songs.Wins, automatic.Wins, Fights);
        Assert.InRange(attentive.Wins, automatic.Wins + 1, Fights);

        StyleTrial Fight(PlayStyle style) => Try(style, speed, quest, () => BattleSetUp.Team(level, Band));
    }

    [Fact]
    public void AUnionSkillIsWorthTheTapThatTheAutomaticModeLeavesToThePlayer()
    {
        var tapped = Fight(PlayStyle.Automatic);
        var leftAlone = Fight(PlayStyle.LeftAlone);
        Assert.InRange(tapped.HpLeft, leftAlone.HpLeft * 1.25, 100);

        StyleTrial Fight(PlayStyle style) => Try(style, 0, 110110, () => BattleSetUp.Team(level: 6, Band));
    }

    /// <summary>A raid boss has the HP for many fights, and poison takes a share of its HP.</summary>
    [Theory]
    [InlineData(700001)]
    [InlineData(700003)]
    public void APoisonousDiscHelpsAgainstARaidBossButDoesNotDoTheWork(int boss)
    {
        var plain = Fight(disc: 0);
        var poisonous = Fight(disc: 20025);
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
