using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A participant of a live match, or a player in the lists of the PVP lobby.</summary>
public sealed class PVPUserData : KnownPlayer
{
    public PVPUserData()
    {
    }

    /// <summary>
    /// The player as a participant. Only the first of their units is stored here, as the leader. The match itself has the whole
    /// list.
    /// </summary>
    public PVPUserData(PlayerData playerData, IReadOnlyList<UserUnitData> unitList)
    {
        Card = PlayerCard.Of(playerData);
        winPt = playerData.winPt;
        colour = playerData.colour;
        pvpData = playerData.pvpRecordData;
        leader = unitList[0];
    }

    public int playerId => Card.Id;

    public int level => Card.Rank;

    public PlayerStatus playerState => Card.Status;
    public long lastLogin => Card.LastLogin;
    public int winPt { get; private set; }
    public EColourBattleType colour { get; set; }
    public List<UserUnitData> userUnitDataList { get; private set; } = [];
    public UserUnitData? leader { get; private set; }

    /// <summary>The key of the match. Every message that is sent during the match has to contain it.</summary>
    public string redisKey { get; set; } = "";

    /// <summary>The key under which the result of the match can be asked for.</summary>
    public string onlyIdKey { get; set; } = "";

    public PVPRecordData pvpData { get; private set; } = new();

    public bool isEscape { get; set; }
    public bool isWin { get; set; }

    public static PVPUserData Of(JsonObject obj)
    {
        var player = new PVPUserData();
        player.Decode(obj);
        return player;
    }

    /// <summary>Reads a player who was sent as JSON text, such as one who invites others to a match.</summary>
    public static PVPUserData Parse(string? text)
    {
        var player = text is null ? null : JsonNode.Parse(text);
        return Of(ReplyReading.RequiredObject(player));
    }

    public void Decode(JsonObject obj)
    {
        obj.RequireKeys("name", "rank", "gender");
        Card = Card.With(obj);
        winPt = obj.Int("winPt", 0);
        colour = (EColourBattleType)obj.Int("colour", (int)EColourBattleType.UNKNOWN);
        userUnitDataList = UserUnitData.DecodeTeam(obj.Array("unit_data"), UnitOrigin.Friend);
        leader = userUnitDataList.FindLast(unit => unit.isLeader);
        pvpData = new PVPRecordData();
        pvpData.ReadData(obj);
    }
}
