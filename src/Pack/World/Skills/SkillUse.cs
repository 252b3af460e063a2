namespace Yorunami.Pack;

/// <summary>When a skill may be used, and what a use gives to the union gauge.</summary>
/// <param name="FinaleBelow">A boss saves it until one of its targets has less HP than this, in per cent, and then prefers it.</param>
public sealed record SkillUse(int WaitSeconds, int Gauge, bool IsOrdinary = false, int FinaleBelow = 0)
{
    public static readonly SkillUse Ordinary = new(WaitSeconds: 0, Gauge: 2, IsOrdinary: true);

    public static SkillUse Of(SkillPlan plan, int secondsSooner = 0) => new(WaitOf(plan) - secondsSooner, Gauge: 4);

    // Waits run on the player's clock. At double speed a hero could strike every three seconds: whoever waits for a song must get
    // more out of it than those blows.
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
