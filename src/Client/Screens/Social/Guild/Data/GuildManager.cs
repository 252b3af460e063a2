namespace Yorunami.Client;

/// <summary>What the guild screens carry from one request to the next, and the end of a guild that is being disbanded.</summary>
public sealed class GuildManager
{
    private static readonly PerHost<GuildManager?> Kept = new();

    private readonly int ownerId;

    private GuildManager(int playerId) => ownerId = playerId;

    /// <summary>It outlives a soft restart, but another account gets a new one.</summary>
    public static GuildManager instance
    {
        get
        {
            var playerId = DataManage.GetInstance().playerData?.playerId ?? Kept.Value?.ownerId ?? 0;
            return Kept.Value?.ownerId == playerId ? Kept.Value : Kept.Value = new GuildManager(playerId);
        }
    }

    public IReadOnlyList<string> enterSystemStr { get; } = ["まったり", "ガンガン行く", "初心者歓迎"];
    public IReadOnlyList<string> applyType { get; } = ["承認制", "自動受付"];

    /// <summary>The master of the own guild; none without one.</summary>
    public PlayerData? guildMasterPlayerData { get; set; }

    /// <summary>That master's main unit.</summary>
    public UserUnitData? mainUnit { get; set; }

    /// <summary>Another guild that is being looked at.</summary>
    public GuildItemInfo? currentGuildInfo { get; set; }

    public PlayerData? otherGuildMasterPlayerData { get; set; }
    public UserUnitData? currentUnit { get; set; }
    public GuildItemInfo? applyingGuildInfo { get; set; }

    /// <summary>The guild whose end its own screen has told; the news of it, which come later, needn't.</summary>
    public int EndTold { get; set; }

    /// <summary>None until they have been fetched.</summary>
    public List<GuildItemInfo>? searchGuildList { get; set; }

    public List<GuildItemInfo>? recommendGuildList { get; set; }

    /// <summary>Those who wait for the player, who is their guild's master.</summary>
    public List<GuildApplyingInfo> applyingGuildMemberList
    {
        get;
        set
        {
            field = value;
            EngineEventManager.Post(EngineEventType.MYPAGE_GUILD_NEW_EVENT);
        }
    } = [];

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

    public static string DateText(long time, string format) =>
        GlobalManager.GetTime(time).ToString(format, System.Globalization.CultureInfo.InvariantCulture);

    public static string GetLastLoginTime(long time)
    {
        var since = GlobalManager.GetInstance().NowDateTime - GlobalManager.GetTime(time);
        return since.Days >= 1 ? $"{since.Days}日" : since.Hours >= 1 ? $"{since.Hours}時間" : $"{since.Minutes}分";
    }

    /// <summary>For a player who has founded the guild, or finds to have been made its master.</summary>
    public void BecomeMaster()
    {
        var player = DataManage.Player;
        (guildMasterPlayerData, mainUnit) = (player, DataManage.GetInstance().GetUserUnitData(player.mainUnitId));
        mineGuildInfo?.leaderPlayerId = player.playerId;
    }

    /// <summary>The lists of guilds say of it what it is now.</summary>
    public void Renew(GuildItemInfo guild)
    {
        (searchGuildList, recommendGuildList) = (Renewed(searchGuildList), Renewed(recommendGuildList));
        EngineEventManager.Post(EngineEventType.GUILD_GET_SEARCH_OR_RECOMMEND_CALLBACK);

        List<GuildItemInfo>? Renewed(List<GuildItemInfo>? list) =>
            list?.ConvertAll(listed => listed.societyId == guild.societyId ? guild : listed);
    }

    public void OnUpdateGuild(GuildItemInfo info)
    {
        applyingGuildInfo = null;
        TimeDelay.inst.Remove(DisBandTimeOn);
        if (info.disbandTime != 0) TimeDelay.inst.RestartAt(DisBandTimeOn, info.disbandTime);
    }

    public void OnJoinGuild()
    {
        // Read now, the news of an earlier expulsion would make the client forget this guild.
        ForgetNews(each => each.IsExpulsion);
        GlobalEvent.inst.Dispatch(GlobalEventType.OnJoinGuild);
    }

    /// <summary>A master has accepted the player.</summary>
    public void OnTakenIn() => Toast.Show(LanguageManager.Get("jiarugonghuibeijieshou"), "icon/guild");

    /// <summary>The player may have asked another guild since.</summary>
    public void OnRefused(int guildId)
    {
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
        if (news.RemoveAll(isOutdated) > 0 && news.Count == 0) NewIconManager.GetInstance().GuildIsnew = false;
    }
}
