namespace Yorunami.Client;

public enum BattleEndingKind
{
    /// <summary>A quest was won or given up; the result reports it to the server.</summary>
    QuestResult,

    /// <summary>A quest was lost; the defeat panel offers a revival.</summary>
    DefeatPanel,

    /// <summary>The raid result reports the fight to the server.</summary>
    RaidResult,

    /// <summary>The server has answered the arena's end report.</summary>
    ArenaResult,

    /// <summary>A match of one against one is over, or the server has answered the report of two against two.</summary>
    PvpResult,
}
