namespace Yorunami.Client;

/// <summary>The property of an action that a condition of a camera effect checks.</summary>
public enum ECameraEffectConditonType
{
    SKILL_TYPE = 1,

    /// <summary>Whether the skill lays helpful buffs or debuffs.</summary>
    BUFFER = 2,

    COMBINATION_SKILL_PERSON_NUMBER = 3,
    SP_COMBINATION_SKILL = 4,
    ATTACK_RANGE = 5,
    CRIT = 6,

    /// <summary>How much HP a target has left.</summary>
    BREAK = 7,

    HP_RESTORE = 8,

    /// <summary>How little HP a unit had before it was healed.</summary>
    RESCUE = 9,

    ATTACK_TYPE = 10,
}
