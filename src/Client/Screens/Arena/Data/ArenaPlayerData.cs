using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>Somebody in the arena: the player, an opponent, or an opponent remembered in the combat log.</summary>
public sealed class ArenaPlayerData
{
    public int playerId { get; set; }
    public string name { get; set; } = "";
    public string snsIconUrl { get; set; } = "";
    public int gender { get; set; }
    public int rank { get; set; } = 1;
    public int arenaClass { get; set; } = 1;
    public int classExp { get; set; }
    public int cycleWin { get; set; }
    public int cycleDefeat { get; set; }
    public int fightVal { get; set; }
    public int maxGainPoint { get; set; }
    public UserUnitData? mainUnit { get; set; }
    public List<UserUnitData> userUnitDataList { get; set; } = [];

    /// <summary>The experience that fills the class.</summary>
    public int maxExp => ClassData?.maxExp ?? 1;

    public string ClassName => ClassData?.description ?? "";

    private MArenaClass? ClassData => MasterDataManage.GetMasterData<MArenaClass>(arenaClass);

    /// <summary>Reads the player's own standing.</summary>
    public void ReadDataMe(JsonObject dicData)
    {
        var player = DataManage.Player;
        playerId = player.playerId;
        rank = player.rank;
        name = player.name;
        snsIconUrl = player.snsIconUrl;
        gender = player.gender;
        arenaClass = dicData.Int("arenaClass", arenaClass);
        classExp = dicData.Int("classExp", classExp);
        cycleWin = dicData.Int("cycleWin", cycleWin);
        cycleDefeat = dicData.Int("cycleDefeat", cycleDefeat);
        fightVal = dicData.Int("fightVal", fightVal);
        maxGainPoint = dicData.Int("maxGainPoint", maxGainPoint);
        mainUnit = UnitTeamManager.GetInstance().GetNowArenaLeaderUnit();
    }

    /// <summary>Reads an opponent and their team.</summary>
    public void ReadData(JsonObject dicData)
    {
        ReadDataOfCombatLog(dicData);
        rank = dicData.Int("rank");
        arenaClass = dicData.Int("arenaClass", arenaClass);
        userUnitDataList = UserUnitData.DecodeTeam(dicData.Array("unit_data"), UnitOrigin.ArenaOpponent);
    }

    public void ReadDataOfCombatLog(JsonObject dicData)
    {
        playerId = dicData.Int("playerId");
        name = dicData.Text("name");
        snsIconUrl = dicData.Text("snsIconUrl", "");
        gender = dicData.Int("gender", 1);
    }

    public string GetCombatLogStr() => ArenaTexts.Write(ToCombatLog());

    internal JsonObject ToCombatLog() =>
        new() { ["playerId"] = playerId, ["name"] = name, ["snsIconUrl"] = snsIconUrl, ["gender"] = $"{gender}" };
}
