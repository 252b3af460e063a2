using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>One participant of a PVP match: the player, their partner or an opponent.</summary>
public sealed class PVPUserData
{
    public PVPUserData()
    {
    }

    /// <summary>The player as a participant, led by the first unit. The PVP record is shared with the player's.</summary>
    public PVPUserData(PlayerData playerData, IReadOnlyList<UserUnitData> unitList)
    {
        playerId = playerData.playerId;
        name = playerData.name;
        snsIconUrl = playerData.snsIconUrl;
        winPt = playerData.winPt;
        level = playerData.rank;
        colour = playerData.colour;
        gender = playerData.gender;
        pvpData = playerData.pvpRecordData;
        leader = unitList[0];
    }

    public int playerId { get; set; }
    public string name { get; set; } = "";
    public string snsIconUrl { get; set; } = "";
    public int winPt { get; set; }

    /// <summary>The player's rank.</summary>
    public int level { get; set; }

    public EColourBattleType colour { get; set; }
    public List<UserUnitData> userUnitDataList { get; set; } = [];
    public UserUnitData? leader { get; set; }

    /// <summary>The key of the match's room, named by every battle command.</summary>
    public string redisKey { get; set; } = "";

    /// <summary>The key with which the match's result is asked for.</summary>
    public string onlyIdKey { get; set; } = "";

    public int gender { get; set; }
    public PVPRecordData pvpData { get; set; } = new();
    public PlayerStatus playerState { get; set; }
    public long lastLogin { get; set; }
    public bool isEscape { get; set; }
    public bool isWin { get; set; }

    public static PVPUserData Of(JsonObject obj)
    {
        var player = new PVPUserData();
        player.Decode(obj);
        return player;
    }

    /// <param name="text">A team text, as the pushes about a partner or an inviter carry it.</param>
    public static PVPUserData Parse(string? text) => Of(ReplyReading.RequiredObject(JsonNode.Parse(text ?? "null")));

    public void Decode(JsonObject obj)
    {
        playerId = obj.Int("playerId");
        name = obj.Text("name");
        snsIconUrl = obj.Text("snsIconUrl", "");
        winPt = obj.Int("winPt", 0);
        level = obj.Int("rank");
        colour = (EColourBattleType)obj.Int("colour", (int)EColourBattleType.UNKNOWN);
        gender = obj.Int("gender");
        userUnitDataList = UserUnitData.DecodeTeam(obj.Array("unit_data"), UnitOrigin.Friend);
        leader = userUnitDataList.FindLast(unit => unit.isLeader);
        pvpData = new PVPRecordData();
        pvpData.ReadData(obj);
        playerState = (PlayerStatus)obj.Int("status", (int)playerState);
        lastLogin = obj.Long("lastLogin", lastLogin);
    }
}
