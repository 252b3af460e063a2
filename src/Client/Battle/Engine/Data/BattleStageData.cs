using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>One wave of a battle.</summary>
public sealed class BattleStageData
{
    private const int UnitIdsPerWave = 100;

    /// <summary>The wave's number, from 1.</summary>
    public int index;
    public List<StageUnitData> enemyDrops = [];
    public TreasureBoxData? treasureBoxData;

    public bool HasWarning => enemyDrops.Exists(static enemy => enemy.isShowWarning);

    public static int UnitIdOf(int wave, int place) => wave * UnitIdsPerWave + place;

    public void Decode(JsonObject data)
    {
        data.RequireKeys("enemys", "subBosses", "boss", "treasureBox");
        index = data.Int("index");

        // A wave has either "enemys" or "subBosses", so no two of its enemies get the same unit id.
        foreach (var enemy in data.Objects("enemys"))
        {
            var unit = Add(enemy);
            unit.unitId = UnitIdOf(index, enemy.Int("index"));
        }

        // Only the enemy in the middle is a sub-boss, the others are its escort. Their "index" counts from 0.
        var subBosses = data.Objects("subBosses").ToList();
        var middle = subBosses.Count / 2;
        foreach (var enemy in subBosses)
        {
            var unit = Add(enemy);
            unit.unitId = UnitIdOf(index, enemy.Int("index"));
            unit.isSubBoss = enemy.Int("index") == middle;
        }

        if (data.Object("boss") is { } boss)
        {
            // The boss keeps the unit id 0, which no other enemy has.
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
