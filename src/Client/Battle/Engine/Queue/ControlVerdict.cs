namespace Yorunami.Client;

/// <summary>What a unit can do, as far as its buffs allow.</summary>
public enum ControlVerdict
{
    Free = -1,

    /// <summary>Nothing, since it is acting already, stunned, asleep or frozen. Its action is dropped.</summary>
    Blocked = 1,

    /// <summary>Use only its ordinary attack.</summary>
    Sealed = 2,

    /// <summary>Use all its skills, but it can't be healed.</summary>
    HealingBanned = 3,

    /// <summary>Use only its ordinary attack, on the unit that has taunted it.</summary>
    Taunted = 4,
}
