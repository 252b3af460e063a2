namespace Yorunami.Client;

/// <summary>The lists of raid bosses.</summary>
public enum RaidEventStatus
{
    canFight = 1,
    canGetAward = 2,
    history = 3,
}
