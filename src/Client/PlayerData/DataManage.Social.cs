using System.Text.Json.Nodes;

namespace Yorunami.Client;

public sealed partial class DataManage
{
    public List<FriendInfo> friendList { get; set; } = [];
    public GuildItemInfo? guildInfo { get; set; }
    public List<GuildMessage> guildMessageList { get; set; } = [];

    /// <summary>Two askings may cross with the word that it has been read.</summary>
    public int lastToldGuildNews { get; set; }

    /// <summary>Guild notices were fetched that the server has not been told to delete.</summary>
    public bool sendDeleteMsg { get; set; }

    /// <summary>The main units of the friends whose help may be asked again.</summary>
    public List<UserUnitData> friendUnitList =>
        [.. friendList.Where(MayHelp).Select(friend => friend.mainUnit).OfType<UserUnitData>()];

    public UserUnitData? GetFriendUnitData(int unitId) =>
        friendList.Select(friend => friend.mainUnit).FirstOrDefault(unit => unit?.unitId == unitId);

    public bool isFriend(int playerId) =>
        playerId != playerData?.playerId && friendList.Exists(friend => friend.playerID == playerId);

    public void UpdateGuild(JsonObject dic)
    {
        var guild = new GuildItemInfo();
        guild.Decode(dic);

        // Its talk is kept here alone, and most updates are about the guild that the player is in.
        if (guildInfo?.societyId != guild.societyId) chatData.ClearSocietyMsg();
        guildInfo = guild;
        playerData?.societyId = guild.societyId;
        GuildManager.instance.OnUpdateGuild(guild);
        EngineEventManager.Post(EngineEventType.GUILE_UPDATE);
    }

    public void HearOfGuildNews(int count)
    {
        if (count > 0) EngineEventManager.Post(EngineEventType.GUILD_NEWS_WAITING);
    }

    public void OnJoinGuild(JsonObject dic)
    {
        // The reply to the player's own request has told of it before.
        var before = guildInfo?.societyId;
        UpdateGuild(dic);
        GuildManager.instance.OnJoinGuild();
        if (guildInfo?.societyId != before) GuildManager.instance.OnTakenIn();
    }

    public void ExitGuild()
    {
        guildInfo = null;
        playerData?.societyId = 0;
        GuildManager.instance.OnExitGuild();
    }

    /// <summary>Does what a push would have done, had it not been lost with the line.</summary>
    /// <param name="before">The guild that the player was in; 0 for none.</param>
    public void FollowMembership(int before)
    {
        var now = playerData?.societyId ?? 0;
        if (now == 0 && before != 0) ExitGuild();
        if (now == 0 || now == before) return;
        GuildManager.instance.OnJoinGuild();

        // Its master has founded it.
        if (guildInfo?.leaderPlayerId != playerData?.playerId) GuildManager.instance.OnTakenIn();
    }

    private static bool MayHelp(FriendInfo friend) =>
        GlobalManager.GetInstance().NowDateTime
        > FriendManager.GetDateTimeBySeconds(friend.lastNpcHelpTime + Parameters.friendNpcHelpIntervalTimes * 1000L);
}
