namespace Yorunami.Client;

/// <summary>
/// Keeps what the server has told about guilds, for the guild screens. A disbanded guild goes on for some minutes. When these are
/// over, the player leaves it.
/// </summary>
public sealed class GuildManager
{
    private static readonly PerHost<GuildManager?> Kept = new();

    private readonly int ownerId;

    private GuildManager(int playerId) => ownerId = playerId;

    /// <summary>The manager of the account that is played. It is kept when the game restarts with the same account.</summary>
    public static GuildManager instance
    {
        get
        {
            // While nobody is logged in, the last account counts.
            var playerId = DataManage.GetInstance().playerData?.playerId ?? Kept.Value?.ownerId ?? 0;
            if (Kept.Value?.ownerId != playerId) Kept.Value = new GuildManager(playerId);
            return Kept.Value;
        }
    }

    /// <summary>The names of the styles of play that a guild can choose: easy-going, eager, or good for beginners.</summary>
    public IReadOnlyList<string> enterSystemStr { get; } = ["まったり", "ガンガン行く", "初心者歓迎"];

    /// <summary>The names of the two ways of joining a guild: with the master's approval, or at once.</summary>
    public IReadOnlyList<string> applyType { get; } = ["承認制", "自動受付"];

    /// <summary>The master of the player's own guild, or null if the player has no guild.</summary>
    public PlayerData? guildMasterPlayerData { get; set; }

    /// <summary>The main unit of the master of the player's own guild.</summary>
    public UserUnitData? mainUnit { get; set; }

    /// <summary>The last guild whose details were fetched, apart from the player's own guild.</summary>
    public GuildItemInfo? currentGuildInfo { get; set; }

    /// <summary>The master of the guild whose details were opened last. That can also be the player's own guild.</summary>
    public PlayerData? otherGuildMasterPlayerData { get; set; }

    /// <summary>The main unit of the master of <see cref="currentGuildInfo"/>.</summary>
    public UserUnitData? currentUnit { get; set; }

    /// <summary>The guild to which the player has applied, or null.</summary>
    public GuildItemInfo? applyingGuildInfo { get; set; }

    /// <summary>
    /// The id of the guild whose end the guild screen has already announced. The server's notice about it comes later, and isn't
    /// shown.
    /// </summary>
    public int EndedGuildId { get; set; }

    public List<GuildItemInfo>? searchGuildList { get; set; }

    /// <summary>The guilds that the server recommends, or null until they have been fetched.</summary>
    public List<GuildItemInfo>? recommendGuildList { get; set; }

    /// <summary>The players who have applied to the player's guild. Only its master gets them.</summary>
    public List<GuildApplyingInfo> applyingGuildMemberList
    {
        get;
        set
        {
            field = value;
            EngineEventManager.Post(EngineEventType.MYPAGE_GUILD_NEW_EVENT);
        }
    } = [];

    /// <summary>The guild member whose profile was fetched last.</summary>
    public PlayerData? getGuildMemberDetail { get; set; }

    public UserUnitData? getGuildMemberMainUnit { get; set; }

    public GuildItemInfo? mineGuildInfo
    {
        get => DataManage.GetInstance().guildInfo;
        set
        {
            Log.Warning("set _main", value);
            DataManage.GetInstance().guildInfo = value;
        }
    }

    public static bool IsOwn(int guildId) => guildId != 0 && guildId == DataManage.Player.societyId;

    /// <param name="time">Milliseconds of the server's clock.</param>
    public static string DateText(long time, string format) =>
        GlobalManager.GetTime(time).ToString(format, System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>Returns how long ago a time was, in whole days, hours or minutes, such as "3日".</summary>
    /// <param name="time">Milliseconds of the server's clock.</param>
    public static string GetLastLoginTime(long time)
    {
        var since = GlobalManager.GetInstance().NowDateTime - GlobalManager.GetTime(time);
        if (since.Days >= 1) return $"{since.Days}日";
        return since.Hours >= 1 ? $"{since.Hours}時間" : $"{since.Minutes}分";
    }

    public void BecomeMaster()
    {
        var player = DataManage.Player;
        guildMasterPlayerData = player;
        mainUnit = DataManage.GetInstance().GetUserUnitData(player.mainUnitId);
        mineGuildInfo?.leaderPlayerId = player.playerId;
    }

    public void Renew(GuildItemInfo guild)
    {
        searchGuildList = Renewed(searchGuildList);
        recommendGuildList = Renewed(recommendGuildList);
        EngineEventManager.Post(EngineEventType.GUILD_GET_SEARCH_OR_RECOMMEND_CALLBACK);

        List<GuildItemInfo>? Renewed(List<GuildItemInfo>? list) =>
            list?.ConvertAll(listed => listed.societyId == guild.societyId ? guild : listed);
    }

    /// <summary>
    /// Called when there is new data of the player's own guild. Forgets the application to a guild and, if the guild has been
    /// disbanded, waits for its end.
    /// </summary>
    public void OnUpdateGuild(GuildItemInfo info)
    {
        applyingGuildInfo = null;
        TimeDelay.inst.Remove(DisBandTimeOn);
        if (info.IsDisbanded) TimeDelay.inst.RestartAt(DisBandTimeOn, info.disbandTime);
    }

    public void OnJoinGuild()
    {
        // When the player reads a notice of expulsion, the client forgets the player's guild. An unread notice from the former
        // guild would make it forget the new one, so such notices are removed now.
        ForgetNews(each => each.IsExpulsion);
        GlobalEvent.inst.Dispatch(GlobalEventType.OnJoinGuild);
    }

    public void TellOfAcceptance() => Toast.Show(LanguageManager.Get("jiarugonghuibeijieshou"), "icon/guild");

    public void OnRefused(int guildId)
    {
        // Meanwhile the player may have applied to another guild.
        if (applyingGuildInfo?.societyId != guildId) return;
        applyingGuildInfo = null;
        EngineEventManager.Post(EngineEventType.GUILD_CHECK_APPLYING_GUILD_CALLBACK);
    }

    public void OnExitGuild()
    {
        ForgetNews(each => each.IsForMembers);
        TimeDelay.inst.Remove(DisBandTimeOn);
        guildMasterPlayerData = null;
        DataManage.GetInstance().chatData.ClearSocietyMsg();
        GlobalEvent.inst.Dispatch(GlobalEventType.OnExitGuild);
        DataManage.GetInstance().guildInfo = null;
        DataManage.GetInstance().playerData?.societyId = 0;
    }

    public void DisBandTimeOn() => OnExitGuild();

    private static void ForgetNews(Predicate<GuildMessage> isOutdated)
    {
        var news = DataManage.GetInstance().guildMessageList;
        var forgotten = news.RemoveAll(isOutdated);
        if (forgotten > 0 && news.Count == 0) NewIconManager.GetInstance().GuildIsnew = false;
    }
}
