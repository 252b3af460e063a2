namespace Yorunami.Client;

/// <summary>What a battle's set-up knows of a unit, from which <see cref="UserUnitData.Create"/> builds it.</summary>
public sealed class BattleUnitData
{
    public int playerId { get; set; }
    public int unitId { get; set; }
    public int unitMId { get; set; }

    /// <summary>The unit comes from the enemy table.</summary>
    public bool isNpc { get; set; }

    public int lv { get; set; }

    /// <summary>The place in its team or wave, from 1.</summary>
    public int unitPos { get; set; }

    public bool isSubBoss { get; set; }
    public bool isBoss { get; set; }
    public bool isLeader { get; set; }
    public List<DiscData> mDiscs { get; set; } = [];
}
