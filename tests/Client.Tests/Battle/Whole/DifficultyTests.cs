namespace Yorunami.Client.Tests;

/// <summary>
/// Tests how hard the story is: how many of ten battles a team of four wins in automatic mode, at the levels that players have
/// when they come to a quest.
/// </summary>
public sealed class DifficultyTests : BattleTest
{
    private const int Battles = 10;

    private static readonly int[] Fresh = [200711, 101111, 301111, 100711];
    private static readonly int[] Awakened = [200711, 101113, 301113, 100711];
    private static readonly int[] FiveStars = [200711, 101114, 301114, 100711];
    private static readonly int[] SixStars = [200713, 101115, 301115, 100713];

    /// <summary>The quest, the team, its level, and the least and most battles that it may win.</summary>
    public static TheoryData<int, int[], int, int, int> Bosses => new()
    {
        { 110110, Fresh, 13, 9, Battles },
        { 110210, Fresh, 20, 9, Battles },
        { 110310, Fresh, 32, 9, Battles },
        { 110410, Fresh, 39, 6, Battles },
        { 110510, Fresh, 32, 0, 2 },
        { 110510, Awakened, 46, 5, Battles },
        { 110610, Awakened, 46, 0, 2 },
        { 110610, SixStars, 58, 5, Battles },
        { 110710, FiveStars, 70, 0, 2 },
        { 110710, SixStars, 70, 3, Battles },
        { 120710, SixStars, 90, 6, Battles },
    };

    public static TheoryData<int, int[], int> Grades => new() { { 1, Fresh, 10 }, { 2, Fresh, 30 }, { 3, FiveStars, 52 } };

    [Theory, MemberData(nameof(Bosses))]
    public void ABossYieldsToABandThatHasGrownAndToNoOther(int quest, int[] band, int level, int least, int most) =>
        Assert.InRange(Wins(quest, band, level), least, most);

    [Theory, MemberData(nameof(Grades))]
    public void AGradeOfTheSpecialStagesIsMostlyWonAtItsLevel(int grade, int[] band, int level)
    {
        var stages = MasterDataManage.All<MDungeonQuest>().Where(quest => quest.quest_index == grade).ToList();

        Assert.InRange(stages.Average(stage => Wins(stage.id, band, level)), 8, Battles);
    }

    private int Wins(int quest, int[] band, int level) => Enumerable.Range(0, Battles).Count(seed =>
    {
        Chance.Seed(seed);
        Assert.True(BattleSetUp.Quest(quest, BattleSetUp.Team(level, band), seed));
        Open();
        using (Battle) return Battle.Play();
    });
}
