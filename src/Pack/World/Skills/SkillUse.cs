namespace Yorunami.Pack;

/// <summary>How often a skill can be used, and how much each use adds to the gauge of the union skills.</summary>
/// <param name="WaitSeconds">
/// How many seconds after a use the skill can be used again. Double speed doesn't shorten this wait.
/// </param>
/// <param name="FinaleHpPercent">
/// An enemy can keep a skill for the end of a fight, its finale. The enemy uses the finale only when a possible target has less
/// HP than this, in per cent. For all other skills this is 0.
/// </param>
public sealed record SkillUse(int WaitSeconds, int Gauge, bool IsOrdinary = false, int FinaleHpPercent = 0)
{
    public static readonly SkillUse Ordinary = new(WaitSeconds: 0, Gauge: 2, IsOrdinary: true);

    public static SkillUse Of(SkillPlan plan, int secondsSooner = 0) => new(WaitSecondsOf(plan) - secondsSooner, Gauge: 4);

    private static int WaitSecondsOf(SkillPlan plan) => plan switch
    {
        // The player can let a unit wait for a skill. Meanwhile the unit misses its ordinary attacks: at double speed, one every
        // three seconds. The waits are so short that the skill is worth more than the missed attacks.
        { Kind: SkillKind.Revival } => 15,
        { Damage: >= 250 } => 7,
        { Damage: >= 180, Aim.Count: Aim.Everybody } => 6,
        { Damage: >= 180 } => 5,
        { Damage: > 0 } => 4,
        _ => 5,
    };
}
