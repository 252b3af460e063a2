namespace Yorunami.Client;

/// <summary>What a unit of a wave is built from; see <see cref="UserUnitData.Create"/>.</summary>
public sealed class BattleUnitData
{
    public int playerId;
    public int unitId;
    public int unitMId;

    /// <summary>Built from the enemy table, not from the unit table.</summary>
    public bool isNpc;
    public int lv;

    /// <summary>The place in the wave, from 1.</summary>
    public int unitPos;
    public bool isSubBoss;
    public bool isBoss;
    public bool isLeader;
    public List<DiscData> mDiscs = [];
}
