using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>What the server says a quest battle has brought.</summary>
public sealed class BattleResultData
{
    public List<BattleResultItemData> updatedItems { get; private set; } = [];

    /// <summary>The units that fought.</summary>
    public List<BattleResultUnitData> updatedUnits { get; private set; } = [];

    public List<TreasureBoxData> treasureBoxs { get; private set; } = [];

    /// <summary>None unless the quest was cleared for the first time.</summary>
    public List<FirstClearData>? firstClearItems { get; private set; }

    public int playerExp { get; private set; }

    public int unitExp { get; private set; }

    public int dropGold { get; private set; }

    public int player_beforRank { get; private set; }

    public int player_beforExp { get; private set; }

    /// <summary>The raid boss that the battle uncovered; 0 when none.</summary>
    public int NewRaidBossId { get; private set; }

    public string? foundRecordId { get; private set; }

    public long raidBossEndTime { get; private set; }

    /// <summary>The owned units get their new level and experience as the block is read.</summary>
    public void Decode(JsonNode block)
    {
        var data = block.AsObject();
        updatedItems = [.. data.Objects("updatedItems").Select(BattleResultItemData.Decode)];
        updatedUnits = [.. data.Objects("updatedUnits").Select(BattleResultUnitData.Decode)];
        treasureBoxs = [.. data.Objects("treasureBoxs").Select(TreasureBoxData.Decode)];
        firstClearItems = data.Has("firstClearRewards")
            ? [.. data.Objects("firstClearRewards").Select(FirstClearData.Decode)]
            : null;
        playerExp = data.Int("playerExp", 0);
        unitExp = data.Int("unitExp", 0);
        dropGold = data.Object("drop")?.Int("dropGold", 0) ?? 0;
        player_beforRank = data.Object("playerBefor")?.Int("rank", 0) ?? 0;
        player_beforExp = data.Object("playerBefor")?.Int("exp", 0) ?? 0;
        if (data.Has("raidBossId"))
        {
            NewRaidBossId = data.Int("raidBossId");
            foundRecordId = data.Text("foundRecordId");
            raidBossEndTime = data.Long("raidBossEndTime");
        }
    }
}
