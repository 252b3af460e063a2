using System.Text.Json.Nodes;

namespace Yorunami.Client;

public sealed partial class DataManage
{
    public List<FriendInfo> friendList { get; set; } = [];
    public GuildItemInfo? guildInfo { get; set; }
    public List<GuildMessage> guildMessageList { get; set; } = [];

    /// <summary>
    /// The id of the last news of the guild that the player has seen. It keeps news from being shown twice, since the server may
    /// send them again before it knows that they were read.
    /// </summary>
    public int lastToldGuildNews { get; set; }

    /// <summary>Whether the client still has to ask the server to delete the news of the guild that it has sent.</summary>
    public bool sendDeleteMsg { get; set; }

    /// <summary>The main units of all friends who can help the player again.</summary>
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

        // If the guild is still the same, its chat stays. The server couldn't send it again.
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
        // The message isn't needed if the player's own request has just made them a member: the reply to that request has already
        // set the guild.
        var before = guildInfo?.societyId;
        UpdateGuild(dic);
        GuildManager.instance.OnJoinGuild();
        if (guildInfo?.societyId != before) GuildManager.instance.TellOfAcceptance();
    }

    public void ExitGuild()
    {
        guildInfo = null;
        playerData?.societyId = 0;
        GuildManager.instance.OnExitGuild();
    }

    /// <summary>
    /// Called when the player has logged in again after a lost connection. If the player has joined or left a guild meanwhile,
    /// this does what the server's message would have done. The login's reply has already set the guild.
    /// </summary>
    /// <param name="before">The id of the guild that the player was in before, or 0.</param>
    public void FollowMembership(int before)
    {
        var now = playerData?.societyId ?? 0;
        if (now == before) return;
        if (now == 0)
        {
            ExitGuild();
            return;
        }

        GuildManager.instance.OnJoinGuild();

        // The master of a guild has founded it, and so wasn't taken in.
        if (guildInfo?.leaderPlayerId != playerData?.playerId) GuildManager.instance.TellOfAcceptance();
    }

    private static bool MayHelp(FriendInfo friend)
    {
        var nextTime = friend.lastNpcHelpTime + Parameters.friendNpcHelpIntervalTimes * 1000L;

        // Despite its name, this method takes milliseconds.
        return GlobalManager.GetInstance().NowDateTime > FriendManager.GetDateTimeBySeconds(nextTime);
    }
}
