namespace Yorunami.Pack;

/// <summary>When a skill can be used, and what that gives.</summary>
/// <param name="WaitSeconds">How long the skill can't be used again.</param>
/// <param name="Gauge">How much a use adds to the gauge of the union skills.</param>
/// <param name="FinaleBelow">
/// The HP, in per cent, below which one of a boss's targets must be before the boss uses this skill, which it then prefers. 0 for
/// any other skill.
/// </param>
public sealed record SkillUse(int WaitSeconds, int Gauge, bool IsOrdinary = false, int FinaleBelow = 0)
{
    public static readonly SkillUse Ordinary = new(WaitSeconds: 0, Gauge: 2, IsOrdinary: true);

    /// <param name="secondsSooner">How much shorter than usual the wait is.</param>
    public static SkillUse Of(SkillPlan plan, int secondsSooner = 0) => new(WaitOf(plan) - secondsSooner, Gauge: 4);

    // Waits run on the player's clock, also at double speed. There a hero can strike every three seconds, and whoever waits for a
    // song instead must get more out of it than from those blows.
    private static int WaitOf(SkillPlan plan) => plan switch
    {
        { Kind: SkillKind.Revival } => 15,
        { Damage: >= 250 } => 7,
        { Damage: >= 180, Aim.Count: Aim.Everybody } => 6,
        { Damage: >= 180 } => 5,
        { Damage: > 0 } => 4,
        _ => 5,
    };
}
