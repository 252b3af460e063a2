namespace Yorunami.Client;

/// <summary>What a unit can do, as far as its buffs allow.</summary>
public enum ControlVerdict
{
    Free = -1,

    /// <summary>The unit can do nothing, since it is acting already, stunned, asleep or frozen. Its action is dropped.</summary>
    Blocked = 1,

    /// <summary>The unit can use only its ordinary attack.</summary>
    Sealed = 2,

    /// <summary>The unit can use all its skills, but can't be healed.</summary>
    HealingBanned = 3,

    /// <summary>The unit can use only its ordinary attack, on the unit that has taunted it.</summary>
    Taunted = 4,
}
