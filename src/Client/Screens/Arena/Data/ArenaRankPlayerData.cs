using System.Text.Json.Nodes;

namespace Yorunami.Client;

public sealed class ArenaRankPlayerData
{
    public int playerId { get; set; }

    public int rank { get; set; }

    public int arenaClass { get; set; }
    public int gender { get; set; }
    public string snsIconUrl { get; set; } = "";
    public string name { get; set; } = "";
    public int point { get; set; }

    /// <summary>When the player reached these points, in milliseconds of the server's clock.</summary>
    public long getTime { get; set; }

    /// <summary>The player's team by places. An empty place is null.</summary>
    public List<UserUnitData?> unitList { get; set; } = [];

    public void ReadData(JsonObject data)
    {
        playerId = data.IntOrKept("playerId", playerId);
        arenaClass = data.IntOrKept("arenaClass", arenaClass);
        gender = data.IntOrKept("gender", gender);
        point = data.IntOrKept("point", point);
        name = data.TextOrKept("name", name);
        snsIconUrl = data.TextOrKept("snsIconUrl", snsIconUrl);
        getTime = data.LongOrKept("completeTime", getTime);
        unitList = ArenaManager.AnalysisArenaRankUnitDiscList(data["unitsDiscs"]?.AsText());
    }
}
