using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A fight in the combat log that the device keeps.</summary>
public sealed class ArenaBattleLogData
{
    public List<ArenaPlayerData> playerList { get; set; } = [];

    /// <summary>The day of the fight, written like "2026 12/24".</summary>
    public string dateTimeStr { get; set; } = "";
    public int point { get; set; }

    public void ReadData(JsonObject data)
    {
        dateTimeStr = data.Text("dateTimeStr");
        point = data.Int("point");
        playerList = data.Array("players")
            ?.FromObjects<ArenaPlayerData>((opponent, json) => opponent.ReadDataOfCombatLog(json), idKey: "playerId") ?? [];
    }
}
