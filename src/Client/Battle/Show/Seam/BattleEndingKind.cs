namespace Yorunami.Client;

/// <summary>The screens that can follow a battle.</summary>
public enum BattleEndingKind
{
    /// <summary>The result of a quest that was won or given up. This screen reports the result to the server.</summary>
    QuestResult,

    /// <summary>The panel after a lost quest, which offers to revive the units.</summary>
    DefeatPanel,

    /// <summary>The result of a raid fight. This screen reports it to the server.</summary>
    RaidResult,

    /// <summary>The result of an arena fight, which the server knows already.</summary>
    ArenaResult,

    /// <summary>The result of a PVP match. That of two against two has been reported to the server already.</summary>
    PvpResult,
}
