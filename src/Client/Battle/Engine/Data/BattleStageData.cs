using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>One wave: its enemies and its treasure box.</summary>
public sealed class BattleStageData
{
    private const int UnitIdsPerWave = 100;

    /// <summary>The wave's number in the reply.</summary>
    public int index;
    public List<StageUnitData> enemyDrops = [];
    public TreasureBoxData? treasureBoxData;

    /// <summary>The boss is presented before it enters.</summary>
    public bool HasWarning => enemyDrops.Exists(static enemy => enemy.isShowWarning);

    public static int UnitIdOf(int wave, int place) => wave * UnitIdsPerWave + place;

    public void Decode(JsonObject data)
    {
        data.Require("enemys", "subBosses", "boss", "treasureBox");
        index = data.Int("index");
        foreach (var enemy in data.Objects("enemys")) Add(enemy).unitId = UnitIdOf(index, enemy.Int("index"));

        // Of these only the middle one is the sub-boss, counted from 0; the others escort it.
        var subBosses = data.Objects("subBosses").ToList();
        foreach (var enemy in subBosses)
        {
            var unit = Add(enemy);
            unit.unitId = UnitIdOf(index, enemy.Int("index"));
            unit.isSubBoss = enemy.Int("index") == subBosses.Count / 2;
        }

        if (data.Object("boss") is { } boss)
        {
            var unit = Add(boss);
            unit.isBoss = true;
            unit.isGreatBoss = boss.Int("isGreatBoss") != 0;
            unit.isShowWarning = boss.Int("isShowWarning") != 0;
        }

        treasureBoxData = data.Object("treasureBox") is { } box ? TreasureBoxData.Decode(box) : null;
    }

    private StageUnitData Add(JsonObject enemy)
    {
        var unit = StageUnitData.OfEnemy(enemy);
        enemyDrops.Add(unit);
        unit.index = enemyDrops.Count;
        return unit;
    }
}
