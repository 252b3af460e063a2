namespace Yorunami.Client.Tests;

/// <summary>
/// Tests that battles take the same course with and without a picture. So what is measured without one is true for players.
/// </summary>
public sealed class UnseenBattleTests : ClientTest
{
    [Theory]
    [InlineData(110110, 13)]
    [InlineData(110407, 40)]
    [InlineData(110710, 70)]
    public void ABattleTakesTheSameCourseWhetherItIsSeenOrNot(int quest, int level) =>
        Assert.Equal(CourseOf(quest, level, isSeen: true), CourseOf(quest, level, isSeen: false));

    // Plays a battle, and returns a line for each action: its time, the unit, its skill, and the HP of all units.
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

        void Note(string action)
        {
            var hitPoints = battle.Heroes.Concat(battle.Enemies).Select(unit => unit.hp);
            course.Add($"{Clock.Time:F2} {action} {string.Join(' ', hitPoints)}");
        }
    }
}
