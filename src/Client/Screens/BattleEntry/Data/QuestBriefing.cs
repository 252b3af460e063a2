namespace Yorunami.Client;

/// <summary>Who waits in a quest, and what it gives, as far as the tables tell.</summary>
public sealed record QuestBriefing
{
    public IEnumerable<int> EnemyIds { get; init; } = [];

    /// <summary>The boss or the sub-boss; 0 without one, as for the rewards.</summary>
    public int ChiefId { get; init; }

    public int ClearRewardId { get; init; }

    /// <summary>What a festival's stage is fought for.</summary>
    public int FestivalCoins { get; init; }

    /// <summary>0 once the player has had it.</summary>
    public int FirstClearRewardId { get; init; }

    /// <summary>A raid's enemy, which no table of enemies has.</summary>
    public MEnemy? RaidBoss { get; init; }

    public MEnemy? Chief => RaidBoss ?? (ChiefId == 0 ? null : MasterDataManage.GetMasterData<MEnemy>(ChiefId));

    public IEnumerable<MEnemy> Enemies =>
        EnemyIds.Where(id => id != 0).Select(id => MasterDataManage.GetMasterData<MEnemy>(id)).OfType<MEnemy>();
}
