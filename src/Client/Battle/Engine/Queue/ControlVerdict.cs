namespace Yorunami.Client;

/// <summary>What a unit's buffs allow it to do.</summary>
public enum ControlVerdict
{
    Free = -1,

    /// <summary>Acting already, stunned, asleep or frozen: its action is dropped.</summary>
    Blocked = 1,

    /// <summary>Only the ordinary attack.</summary>
    Sealed = 2,
    HealingBanned = 3,

    /// <summary>Only the ordinary attack, on the taunter.</summary>
    Taunted = 4,
}
