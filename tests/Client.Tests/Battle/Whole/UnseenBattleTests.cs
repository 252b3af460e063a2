namespace Yorunami.Client.Tests;

/// <summary>What is measured without a picture holds for those who watch.</summary>
public sealed class UnseenBattleTests : ClientTest
{
    [Theory]
    [InlineData(110110, 13)]
    [InlineData(110407, 40)]
    [InlineData(110710, 70)]
    public void ABattleTakesTheSameCourseWhetherItIsSeenOrNot(int quest, int level) =>
        Assert.Equal(CourseOf(quest, level, isSeen: true), CourseOf(quest, level, isSeen: false));

    /// <summary>When who did what to whom, and the HP of all at that moment.</summary>
    private List<string> CourseOf(int quest, int level, bool isSeen)
    {
        using var host = new HeadlessHost(Host.Options);
        using var turn = host.Enter();
        BattleTheatre.Open();
        BattleSetUp.Quest(quest, [.. BattleSetUp.StartingTeam(level), .. BattleSetUp.Team(level, 100711)]);
        using var battle = isSeen ? BattleTheatre.Start(host) : new HeadlessBattle(host);
        var course = new List<string>();
        battle.Begin().Manager.battleShow!.ActionStarted += action => Note($"{action.Item.attacker} {action.Skill.name}");

        Note($"{battle.Play()}");
        Assert.True(course.Count > 20);
        return course;

        void Note(string deed) =>
            course.Add($"{Clock.Time:F2} {deed} {string.Join(' ', battle.Heroes.Concat(battle.Enemies).Select(unit => unit.hp))}");
    }
}
