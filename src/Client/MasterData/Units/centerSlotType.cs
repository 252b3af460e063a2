namespace Yorunami.Client;

/// <summary>Which of a unit's three skill discs sits in its centre slot.</summary>
public enum centerSlotType
{
    SkillC = 1,
    SkillA = 2,
    SkillB = 3,
}
