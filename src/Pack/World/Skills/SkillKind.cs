namespace Yorunami.Pack;

/// <summary>What a skill mainly does, numbered as the tables do.</summary>
public enum SkillKind
{
    Attack = 1,
    Healing = 3,
    Gain,
    Harm,
    Revival,
}
