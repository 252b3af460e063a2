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

    /// <summary>Crystals of the clear itself, without those of the boxes and of a first clear.</summary>
    public int dropCoin { get; private set; }

    public int dropGachPT { get; private set; }

    public int player_beforRank { get; private set; }

    public int player_beforExp { get; private set; }

    /// <summary>The raid boss that the battle uncovered; 0 when none.</summary>
    public int NewRaidBossId { get; private set; }

    public string? foundRecordId { get; private set; }

    public long raidBossEndTime { get; private set; }

    /// <summary>The server knows nothing of the tutorial's first battle: its boxes stand in its description.</summary>
    public static BattleResultData OfFirstBattle() => new()
    {
        treasureBoxs = ListOf(
            JsonNode.Parse(TutorialConst.beforeBattleJSon)!.AsObject(), "battleResultData", TreasureBoxData.Decode),
        player_beforRank = 1,
    };

    /// <summary>The owned units get their new level and experience as the block is read.</summary>
    public void Decode(JsonNode block)
    {
        var data = block.AsObject();
        updatedItems = ListOf(data, "updatedItems", BattleResultItemData.Decode);
        updatedUnits = ListOf(data, "updatedUnits", BattleResultUnitData.Decode);
        data.Require("treasureBoxs", "playerExp", "unitExp", "drop", "playerBefor");
        if (data.Has("treasureBoxs")) treasureBoxs = ListOf(data, "treasureBoxs", TreasureBoxData.Decode);
        if (data.Has("firstClearRewards")) firstClearItems = ListOf(data, "firstClearRewards", FirstClearData.Decode);
        playerExp = data.Int("playerExp", 0);
        unitExp = data.Int("unitExp", 0);
        if (data.Object("drop") is { } drop) ReadDrop(drop);
        if (data.Object("playerBefor") is { } before) ReadPlayer(before);
        if (data.Has("raidBossId")) ReadRaidBoss(data);
    }

    private static List<T> ListOf<T>(JsonObject data, string key, Func<JsonObject, T> decode) => data.Array(key) is { } list
        ? [.. list.Select(ReplyReading.RequiredObject).Select(decode)]
        : throw new FormatException($"\"{key}\" is no list");

    private void ReadDrop(JsonObject drop)
    {
        drop.Require("dropGold");
        (dropGold, dropCoin, dropGachPT) = (drop.Int("dropGold", 0), drop.Int("dropCoin", 0), drop.Int("dropGachaPt", 0));
    }

    private void ReadPlayer(JsonObject before)
    {
        before.Require("exp", "rank");
        (player_beforExp, player_beforRank) = (before.Int("exp", 0), before.Int("rank", 0));
    }

    private void ReadRaidBoss(JsonObject data) =>
        (NewRaidBossId, foundRecordId, raidBossEndTime) =
        (data.Int("raidBossId"), data.Text("foundRecordId"), data.Long("raidBossEndTime"));
}
