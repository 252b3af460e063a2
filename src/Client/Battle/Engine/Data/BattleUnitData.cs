namespace Yorunami.Client;

/// <summary>The values from which <see cref="UserUnitData.Create"/> makes a unit of a wave.</summary>
public sealed class BattleUnitData
{
    public int playerId;
    public int unitId;
    public int unitMId;

    /// <summary>Whether <see cref="unitMId"/> is an id of the enemy table, and not of the unit table.</summary>
    public bool isNpc;
    public int lv;

    /// <summary>The unit's place in the wave, from 1.</summary>
    public int unitPos;
    public bool isSubBoss;
    public bool isBoss;
    public bool isLeader;
    public List<DiscData> mDiscs = [];
}
