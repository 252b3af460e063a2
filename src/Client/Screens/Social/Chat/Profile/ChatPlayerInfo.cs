using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>Another player's profile, as the chat, friend, guild and arena screens show it.</summary>
public sealed class ChatPlayerInfo
{
    private const int DaySeconds = 86400, WeekSeconds = 7 * DaySeconds;

    /// <param name="model">The reply of the player overview.</param>
    public ChatPlayerInfo(ResponseModel? model = null)
    {
        if (model?.API_INFO is not { } reply) return;
        if (reply.Object("player") is { } player) ReadPlayer(player);
        if (reply.Object("unit") is { } unit) ReadUnit(unit);
        if (reply.Object("fans") is { } fans) ReadFans(fans);
        societyName = reply.Text("society", "");
        UnitTeamList =
            [.. reply.Array("unitTeam")?.OfType<JsonNode>().Select(node => new ChatUnitData(node as JsonObject)) ?? []];
    }

    public int playerID { get; set; } = -1;
    public string playerName { get; set; } = "";
    public int rank { get; set; } = -1;
    public int type { get; set; } = -1;
    public int gender { get; set; } = -1;

    /// <summary>The last login, in server milliseconds.</summary>
    public long lastTime { get; set; }

    public string snsIconUrl { get; set; } = "";
    public int winPt { get; set; } = -1;
    public int unitSystemId { get; set; } = -1;
    public int unitLv { get; set; } = -1;
    public int unitMasterId { get; set; } = -1;
    public int fansId { get; set; } = -1;
    public string fansName { get; set; } = "";
    public int fansMUnitId { get; set; } = -1;
    public string fansSnsIconUrl { get; set; } = "";

    /// <summary>Lists of players know a guild only by its id.</summary>
    public int societyId { get; set; }

    public string societyName { get; set; } = "";
    public string societyIconUrl { get; set; } = "";
    public int arenaClass { get; set; } = 1;
    public PlayerStatus status { get; set; } = PlayerStatus.OFFLINE;
    public List<ChatUnitData> UnitTeamList { get; set; } = [];
    public string motto { get; set; } = "";
    public string Motto => PlayerData.MottoOrGreeting(motto);

    /// <summary>Where none is known, one is made of <see cref="unitMasterId"/>.</summary>
    [System.Diagnostics.CodeAnalysis.AllowNull]
    public UserUnitData mainUnit
    {
        get
        {
            if (field is not null) return field;
            field = new UserUnitData { listType = UnitOrigin.Display };
            field.SetMUnitID(unitMasterId);
            return field;
        }
        set;
    }

    public static bool IsOfficial(int accountType) => accountType is 3 or 4;

    public static ChatPlayerInfo Of(FriendInfo friend) => new()
    {
        playerID = friend.playerID, playerName = friend.name, rank = friend.rank, type = friend.type, gender = friend.gender,
        lastTime = friend.lastTime, status = friend.status, snsIconUrl = friend.snsIconUrl, motto = friend.motto,
        fansName = friend.fansArtist, societyId = friend.societyId, societyIconUrl = friend.societyIcon,
        mainUnit = friend.mainUnit,
    };

    public static ChatPlayerInfo Of(PlayerData player, UserUnitData? unit) => new()
    {
        playerID = player.playerId, playerName = player.name, rank = player.rank, type = player.type, gender = player.gender,
        lastTime = player.lastLogin, status = player.status, snsIconUrl = player.snsIconUrl, motto = player.motto,
        societyId = player.societyId, mainUnit = unit,
    };

    /// <summary>For a computer's opponent, whom the server doesn't know: its last login is invented, anew each time.</summary>
    public void CreateOfArenaPlayerData(ArenaPlayerData value)
    {
        (playerID, playerName, rank, gender) = (value.playerId, value.name, value.rank, value.gender);
        (snsIconUrl, arenaClass, mainUnit) = (value.snsIconUrl, value.arenaClass, value.userUnitDataList.FirstOrDefault());
        (type, status, motto) = (-1, PlayerStatus.OFFLINE, "");
        lastTime = (new DateTimeOffset(Clock.UtcNow).ToUnixTimeSeconds() - Chance.Range(DaySeconds, WeekSeconds)) * 1000;
    }

    private void ReadPlayer(JsonObject player)
    {
        (playerID, playerName, rank) = (player.Int("playerId"), player.Text("name"), player.Int("rank"));
        (type, gender, lastTime) = (player.Int("type"), player.Int("gender"), player.Long("lastLogin"));
        status = (PlayerStatus)player.Int("status", (int)PlayerStatus.ONLINE);
        (snsIconUrl, motto) = (player.Text("snsIconUrl", ""), player.Text("motto", ""));
    }

    private void ReadUnit(JsonObject unit)
    {
        mainUnit = new UserUnitData
        {
            unitId = unit.Int("unitId"), exp = unit.Int("exp"), lv = unit.Int("lv"), playerId = playerID,
            listType = DataManage.GetInstance().isFriend(playerID) ? UnitOrigin.Friend : UnitOrigin.Display,
        };
        mainUnit.SetMUnitID(unit.Int("mUnitId"));
        (mainUnit.isEvolution, mainUnit.isLocked) = (unit.Flag("isEvolution"), unit.Flag("isLocked"));
    }

    private void ReadFans(JsonObject fans) => (fansId, fansName, fansMUnitId, fansSnsIconUrl) =
        (fans.Int("fansId"), fans.Text("name"), fans.Int("mUnitId"), fans.Text("snsIconUrl", ""));
}
