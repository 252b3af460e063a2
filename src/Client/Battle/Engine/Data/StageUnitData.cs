using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>An enemy of a wave, or a unit of an arena opponent, as the server describes it.</summary>
public sealed class StageUnitData
{
    public int playerId;

    /// <summary>The unit's place in the wave, from 1.</summary>
    public int index;
    public int unitId;

    /// <summary>The unit's id in the enemy table; for an opponent's unit, its id in the unit table.</summary>
    public int mEnemyId;
    public int lv;
    public int exp;
    public List<DiscData> discs = [];
    public int dropGold;
    public int killExp;
    public bool isGreatBoss;
    public bool isShowWarning;
    public bool isBoss;
    public bool isSubBoss;
    public bool isLeader;

    public static StageUnitData OfEnemy(JsonObject enemy) => new()
    {
        mEnemyId = enemy.Int("mEnemyId"),
        dropGold = enemy.Int("dropGold"),
        killExp = enemy.Int("killExp"),
    };

    public static StageUnitData OfOpponent(JsonObject unit, int place) => new()
    {
        index = place,
        playerId = unit.Int("playerId"),
        mEnemyId = unit.Int("mUnitId"),
        unitId = unit.Int("unitId"),
        lv = unit.Int("lv"),
        exp = unit.Int("exp"),
        isLeader = unit.Flag("isLeader"),
        discs = [.. unit.Objects("discs").Select(DiscOf)],
    };

    public UserUnitData CreateUnit(bool isNpc)
    {
        var unit = UserUnitData.Create(new BattleUnitData
        {
            playerId = playerId,
            unitId = unitId,
            unitMId = mEnemyId,
            isNpc = isNpc,
            lv = lv,
            unitPos = index, // Counted from 1, but the created unit's pos counts from 0.
            isSubBoss = isSubBoss,
            isBoss = isBoss,
            mDiscs = discs,
        });

        unit.isLeader = isLeader;
        return unit;
    }

    internal static DiscData DiscOf(JsonObject json)
    {
        var disc = new DiscData();
        disc.Decode(json);
        return disc;
    }
}
