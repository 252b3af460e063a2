/*
 * Sets up both this object and the shared arena manager: the constructor empties the manager's
 * opponent list, Decode then adds the one opponent and builds the wave, and the base class later
 * creates its enemies through CreateEnemy.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The set-up of an arena fight. Its only wave is the stored team of another player.</summary>
public sealed class BattleArenaQuestData : BattleQuestData
{
    private const int CameraCount = 3;

    public BattleArenaQuestData(IReadOnlyList<UserUnitData?> unitList, IReadOnlyList<UnionSkillData?> unionSkillDatas)
        : base(unitList, unionSkillDatas)
    {
        battleScene = VersusMap;
        generalCamera = $"General{Chance.Range(1, CameraCount + 1)}";
        bossCamera = BossCamera;
        var arena = ArenaManager.GetInstance();
        arena.EnemyArenaDataList = [];
        arena.battleClearData = new ArenaBattleClearData();
    }

    public override void Decode(JsonNode obj)
    {
        // The value is itself JSON text, so it is parsed again; anything but an object throws
        // here, before an opponent is added.
        var team = ParseObject(obj.AsObject().Text("playerMsg"));
        var opponent = new ArenaPlayerData();
        opponent.ReadData(team);
        var arena = ArenaManager.GetInstance();
        arena.EnemyArenaDataList.Add(opponent);
        arena.AddFightLog(opponent.playerId);

        // Slots count from 0 but places from 1, so slot 0 gets place 1.
        var units = team.Objects("unit_data").Select((unit, slot) => StageUnitData.OfOpponent(unit, place: slot + 1));
        stageDataList = [new BattleStageData { enemyDrops = [.. units] }];
    }

    /// <summary>
    /// Here mEnemyId holds an id of the unit table, hence false.
    /// </summary>
    protected override UserUnitData CreateEnemy(StageUnitData entry) => entry.CreateUnit(isNpc: false);
}
