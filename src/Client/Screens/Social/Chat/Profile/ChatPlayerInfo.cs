using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The profile of another player, as the screens of the chat, friends, guilds and arena show it.</summary>
public sealed class ChatPlayerInfo : KnownPlayer
{
    private const int DaySeconds = 86400, WeekSeconds = 7 * DaySeconds;

    /// <param name="model">The server's reply with the profile. Without one, the profile is empty.</param>
    public ChatPlayerInfo(ResponseModel? model = null)
    {
        Card = new() { Id = -1, Gender = -1, Rank = -1, Type = -1 };
        if (model?.API_INFO is not { } reply) return;
        if (reply.Object("player") is { } player) ReadPlayer(player);
        if (reply.Object("unit") is { } unit) ReadUnit(unit);
        if (reply.Object("fans") is { } fans) ReadFans(fans);
        Card = Card with { GuildName = reply.Text("society", "") };
        UnitTeamList =
            [.. reply.Array("unitTeam")?.OfType<JsonNode>().Select(node => new ChatUnitData(node as JsonObject)) ?? []];
    }

    public ChatPlayerInfo(PlayerCard card) => Card = card;

    public int playerID => Card.Id;
    public string playerName => Card.Name;
    public PlayerStatus status => Card.Status;

    public string motto => Card.Motto;

    /// <summary>The text to show: the motto or, if there is none, a greeting.</summary>
    public string Motto => Card.MottoOrGreeting;

    public string societyName => Card.GuildName;
    public string societyIconUrl => Card.GuildIcon;

    /// <summary>The time of the last login, in milliseconds of the server's clock.</summary>
    public long lastTime => Card.LastLogin;

    // These four are always -1. What is known of the player's unit is in mainUnit.
    public int winPt { get; } = -1;
    public int unitSystemId { get; } = -1;
    public int unitLv { get; } = -1;
    public int unitMasterId { get; } = -1;

    // The favourite artist of the player.
    public int fansId { get; private set; } = -1;
    public string fansName { get; private set; } = "";
    public int fansMUnitId { get; private set; } = -1;
    public string fansSnsIconUrl { get; private set; } = "";

    public int arenaClass { get; set; } = 1;
    public List<ChatUnitData> UnitTeamList { get; private set; } = [];

    /// <summary>The player's main unit. If it isn't known, this is a unit without data.</summary>
    public UserUnitData mainUnit => Card.MainUnit ?? (field ??= new ChatUnitData().ToUnit());

    public static ChatPlayerInfo Of(FriendInfo friend) => new(friend.Card) { fansName = friend.fansArtist };

    public static ChatPlayerInfo Of(PlayerData player, UserUnitData? unit) => new(PlayerCard.Of(player, unit));

    /// <summary>Adds the team and the guild's name, which are missing in a profile from a list.</summary>
    public void Complete(ChatPlayerInfo fetched)
    {
        Card = Card with { GuildName = fetched.societyName };
        UnitTeamList = fetched.UnitTeamList;
    }

    /// <summary>Fills the profile of an arena opponent whom the computer plays.</summary>
    public void CreateOfArenaPlayerData(ArenaPlayerData value)
    {
        // The server doesn't know this opponent, so the last login is invented.
        var now = new DateTimeOffset(Clock.UtcNow).ToUnixTimeSeconds();
        arenaClass = value.arenaClass;
        Card = value.Card with
        {
            Type = -1, Status = PlayerStatus.OFFLINE, Motto = "", MainUnit = value.userUnitDataList.FirstOrDefault(),
            LastLogin = (now - Chance.Range(DaySeconds, WeekSeconds)) * 1000,
        };
    }

    private void ReadPlayer(JsonObject player)
    {
        player.RequireKeys("name", "rank", "type", "gender", "lastLogin");

        // A player without a status counts as online.
        Card = (Card with { Status = PlayerStatus.ONLINE }).With(player);
    }

    private void ReadUnit(JsonObject unit)
    {
        var origin = Card.IsFriend ? UnitOrigin.Friend : UnitOrigin.Display;
        Card = Card with { MainUnit = UserUnitData.OfAnother(unit, playerID, origin) };
    }

    private void ReadFans(JsonObject fans)
    {
        fansId = fans.Int("fansId");
        fansName = fans.Text("name");
        fansMUnitId = fans.Int("mUnitId");
        fansSnsIconUrl = fans.Text("snsIconUrl", "");
    }
}
