namespace Yorunami.Client;

/// <summary>The list to which a found boss belongs.</summary>
public enum RaidEventStatus
{
    canFight = 1,
    canGetAward = 2,
    history = 3,
}
