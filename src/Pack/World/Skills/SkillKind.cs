namespace Yorunami.Pack;

/// <summary>What a skill mainly does. The tables have the same numbers.</summary>
public enum SkillKind
{
    Attack = 1,
    Healing = 3,
    Gain,
    Harm,
    Revival,
}
