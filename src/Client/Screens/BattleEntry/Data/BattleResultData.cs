using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The rewards of a quest's battle, as the server has told them.</summary>
public sealed class BattleResultData
{
    public List<BattleResultItemData> updatedItems { get; private set; } = [];

    /// <summary>The units that fought.</summary>
    public List<BattleResultUnitData> updatedUnits { get; private set; } = [];

    public List<TreasureBoxData> treasureBoxs { get; private set; } = [];

    /// <summary>The rewards of the first clear, or null if the quest had been cleared before.</summary>
    public List<FirstClearData>? firstClearItems { get; private set; }

    /// <summary>The experience that the player has gained.</summary>
    public int playerExp { get; private set; }

    public int unitExp { get; private set; }

    public int dropGold { get; private set; }

    /// <summary>The crystals for the clear itself. Those in boxes and for a first clear are not among them.</summary>
    public int dropCoin { get; private set; }

    public int dropGachPT { get; private set; }

    public int player_beforRank { get; private set; }

    public int player_beforExp { get; private set; }

    /// <summary>The id of the raid boss that the player has found in the battle, or 0.</summary>
    public int NewRaidBossId { get; private set; }

    /// <summary>
    /// The id under which the server keeps the found boss, or null. <see cref="NewRaidBossId"/> only tells the kind of the boss.
    /// </summary>
    public string? foundRecordId { get; private set; }

    /// <summary>When the found boss escapes, in milliseconds of the server's clock.</summary>
    public long raidBossEndTime { get; private set; }

    /// <summary>
    /// The result of the tutorial's first battle. The player wins nothing in it: the treasure boxes show what every new player
    /// owns already.
    /// </summary>
    public static BattleResultData OfFirstBattle() => new()
    {
        // Despite its name, the key "battleResultData" has only a list of boxes.
        treasureBoxs = RequiredList(
            JsonNode.Parse(TutorialConst.beforeBattleJSon)!.AsObject(), "battleResultData", TreasureBoxData.Decode),
        player_beforRank = 1,
    };

    /// <summary>Also gives the player's own units their new experience.</summary>
    public void Decode(JsonNode block)
    {
        var data = block.AsObject();
        updatedItems = RequiredList(data, "updatedItems", BattleResultItemData.Decode);
        updatedUnits = RequiredList(data, "updatedUnits", BattleResultUnitData.Decode);
        updatedUnits.ForEach(fought => DataManage.GetInstance().UpDataUnitData(fought.unit, isRefreshShow: false));

        // RequireKeys only demands that the keys are there. Their values may be null, which Has and Int treat like a missing key.
        data.RequireKeys("treasureBoxs", "playerExp", "unitExp", "drop", "playerBefor");
        if (data.Has("treasureBoxs")) treasureBoxs = RequiredList(data, "treasureBoxs", TreasureBoxData.Decode);
        if (data.Has("firstClearRewards")) firstClearItems = RequiredList(data, "firstClearRewards", FirstClearData.Decode);
        playerExp = data.Int("playerExp", 0);
        unitExp = data.Int("unitExp", 0);
        if (data.Object("drop") is { } drop) ReadDrop(drop);
        if (data.Object("playerBefor") is { } before) ReadPlayer(before);
        if (data.Has("raidBossId")) ReadRaidBoss(data);
    }

    private static List<T> RequiredList<T>(JsonObject data, string key, Func<JsonObject, T> decode) => data.Array(key) is { } list
        ? [.. list.Select(ReplyReading.RequiredObject).Select(decode)]
        : throw new FormatException($"\"{key}\" is no list");

    private void ReadDrop(JsonObject drop)
    {
        drop.RequireKeys("dropGold");
        dropGold = drop.Int("dropGold", 0);
        dropCoin = drop.Int("dropCoin", 0);
        dropGachPT = drop.Int("dropGachaPt", 0);
    }

    private void ReadPlayer(JsonObject before)
    {
        before.RequireKeys("exp", "rank");
        player_beforExp = before.Int("exp", 0);
        player_beforRank = before.Int("rank", 0);
    }

    private void ReadRaidBoss(JsonObject data)
    {
        NewRaidBossId = data.Int("raidBossId");
        foundRecordId = data.Text("foundRecordId");
        raidBossEndTime = data.Long("raidBossEndTime");
    }
}
