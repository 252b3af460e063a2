namespace Yorunami.Client;

/// <summary>The lists of raid bosses: those to fight, those whose rewards can be collected, and past ones.</summary>
public enum RaidEventStatus
{
    canFight = 1,
    canGetAward = 2,
    history = 3,
}
