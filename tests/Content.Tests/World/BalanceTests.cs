namespace Yorunami.Content.Tests;

/// <summary>
/// How often bands of a certain strength win whole quests in automatic mode. "check --fight" prints such a fight with its
/// numbers.
/// </summary>
public sealed class BalanceTests : WorldBattleTest
{
    private const int Tries = 20, Aoi = 401211, LastBoss = 110710;

    // How much discs add to a band's strength with each chapter.
    private const double StrongerAChapter = 0.05;

    private static readonly int[] StartingUnits = [BattleSetUp.Minamo, BattleSetUp.Hokuto, BattleSetUp.Chirin];

    [Fact]
    public void TheStartingUnitsWinEachQuestOfTheFirstChapterNineTimesInTen() => Assert.All(QuestsOf(1), quest =>
    {
        var wins = Wins(quest, () => BattleSetUp.StartingTeam(LevelOf(quest)));
        Assert.InRange(wins, Tries * 9 / 10, Tries);
    });

    [Fact]
    public void TheStartingUnitsAtTheirCapsNeverBeatTheLastBoss() =>
        Assert.Equal(0, Wins(MasterDataManage.Require<MQuest>(LastBoss), () => TeamAt(int.MaxValue, StartingUnits)));

    [Theory]
    [InlineData(1, 3)]
    [InlineData(2, 3)]
    [InlineData(3, 4)]
    [InlineData(4, 4)]
    [InlineData(5, 5)]
    [InlineData(6, 5)]
    [InlineData(7, 5)]
    public void ABandThatGrowsWithTheStoryMostlyBeatsTheChaptersBoss(int chapter, int stars)
    {
        var boss = QuestsOf(chapter).Last();
        Assert.InRange(Wins(boss, () => GrownBand(chapter, stars, LevelOf(boss) + 1)), Tries * 6 / 10, Tries);
    }

    private static IEnumerable<MQuest> QuestsOf(int chapter) =>
        MasterDataManage.All<MQuest>().Where(quest => quest.mChapterId == chapter).OrderBy(quest => quest.id);

    private static int LevelOf(MQuest quest) => MasterDataManage.Require<MEnemy>(quest.mEnemyId1).lv;

    private static List<UserUnitData> TeamAt(int level, int[] masterIds) =>
    [
        .. masterIds.Select((id, place) =>
            BattleSetUp.Team(Math.Min(level, MasterDataManage.Require<MUnit>(id).MaxLevel), masterIds)[place]),
    ];

    // The starting units and a fourth one, as they may be in a chapter: in later forms, and stronger by what discs add over time.
    // stars: The stars of the leader. The others have one fewer at most.
    private static List<UserUnitData> GrownBand(int chapter, int stars, int level)
    {
        var leaderSteps = stars - 3;
        var otherSteps = stars == 3 ? 0 : stars - 2;
        var others = StartingUnits.Skip(1).Append(Aoi).Select(id => id + otherSteps);
        var band = TeamAt(level, [BattleSetUp.Minamo + leaderSteps, .. others]);
        var factor = 1 + StrongerAChapter * (chapter - 1);
        foreach (var unit in band)
        {
            unit.maxHp = (int)(unit.maxHp * factor);
            unit.hp = unit.maxHp;
            unit.attack = (int)(unit.attack * factor);
            unit.magic = (int)(unit.magic * factor);
        }

        return band;
    }

    // Fights a quest several times.
    // Returns how often the team has won.
    private int Wins(MQuest quest, Func<List<UserUnitData>> team) => Enumerable.Range(1, Tries).Count(seed =>
    {
        BattleSetUp.Quest(quest.id, team(), seed);
        using var battle = new HeadlessBattle(Host);
        return battle.Play();
    });
}
