namespace Yorunami.Client;

/// <summary>The enemies and rewards of a quest that are known before the fight. The standby screen shows them.</summary>
public sealed record QuestBriefing
{
    /// <summary>The master ids of the ordinary enemies. A 0 stands for none.</summary>
    public IEnumerable<int> EnemyIds { get; init; } = [];

    /// <summary>The master id of the boss or the sub-boss, or 0.</summary>
    public int ChiefId { get; init; }

    /// <summary>The id of the reward for each clear, or 0.</summary>
    public int ClearRewardId { get; init; }

    public int FestivalCoins { get; init; }

    /// <summary>The id of the reward for the first clear. It is 0 if there is none or the player has had it.</summary>
    public int FirstClearRewardId { get; init; }

    /// <summary>The boss of a raid, or null. It is in no table of enemies, so it has no id here.</summary>
    public MEnemy? RaidBoss { get; init; }

    public MEnemy? Chief => RaidBoss ?? (ChiefId == 0 ? null : MasterDataManage.GetMasterData<MEnemy>(ChiefId));

    public IEnumerable<MEnemy> Enemies =>
        EnemyIds.Where(id => id != 0).Select(id => MasterDataManage.GetMasterData<MEnemy>(id)).OfType<MEnemy>();
}
