namespace Yorunami.Client;

public sealed partial class GuildControl : ScreenView
{
    private const int ClockToleranceMilliseconds = 2000;

    [Wired] public SceneObject miniChat = null!, headCount = null!;
    [Wired] public Counter heads = null!;

    private long disbandTime;
    private int endingGuildId;

    public GuildLevelType guildLevelType { get; private set; }

    /// <summary>A guild's description must have more characters than this.</summary>
    public static int GUILD_INPUT_LIMIT_LEFT_LENGTH => GuildLimits.Description.Least - 1;

    public static int GUILD_INFO_LIMITLENGTH => GuildLimits.Description.Most;

    public static int GUILD_MSG_LIMITLENGTH => GuildLimits.Message.Most;

    public static int GUILD_NAME_LIMIT_LEFT_LENGTH => GuildLimits.Name.Least;

    public static int GUILD_NAME_LIMIT_RIGHT_LENGTH => GuildLimits.Name.Most;

    private static GuildManager Guilds => GuildManager.instance;

    private static PlayerData playerData => DataManage.Player;

    /// <summary>
    /// Makes the tabs anew: those for the guild's master, for another member, or for a player without a guild. If
    /// <see cref="GuildManager.guildMasterPlayerData"/> is null, the player has no guild.
    /// </summary>
    public void GetGuildInfoCallBack()
    {
        if (IsClosed) return;

        var master = Guilds.guildMasterPlayerData;
        if (master is null) guildLevelType = GuildLevelType.Normal;
        else if (master.playerId == playerData.playerId) guildLevelType = GuildLevelType.EnterGuildMaster;
        else guildLevelType = GuildLevelType.EnterGuildMember;

        if (guildLevelType == GuildLevelType.EnterGuildMaster && Guilds.mineGuildInfo is { IsDisbanded: false })
        {
            this.Ask<SearchApplyingMemberApi>(request => request.SearchApply(playerData.societyId)).Then(Init);
            return;
        }

        Guilds.applyingGuildMemberList = [];
        Init();
    }

    protected override void OnOpening()
    {
        InitEventListener();
        ChatManager.GetInstance().ShoworHideMiniChat(miniChat, show: true);
        NewIconManager.GetInstance().GuildIsnew = false;
        ClearGuildTabBtnsList();
        ShowRoom(GuildMainTabType.GUILDINFO_ENTER);
        room.Preload(clubRoom, backstage, flyerWall);
        RefreshGuild();
        if (playerData.societyId != 0) IninHaveGuild().Refused(ForgetUnknownGuild);
        else InitNoGuild();
        TutorialViewController.Inst.DoGuide(TutorialViewController.GuidePageType.guild);
    }

    // While this screen is on top, message boxes tell the player news such as an expulsion.
    protected override void OnUpdate() => GuildNews.TellAt(this);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        TimeDelay.inst.Remove(DisBandTimeOn);
    }

    private void InitEventListener()
    {
        Listen(EngineEventType.GUILD_REFRESH_ALL_GUILD_INFO_CALLBACK, GetGuildInfoCallBack);
        Listen(EngineEventType.PVP_SHOW_FRIEND_TEAM_DATA, OnShowFriendTeamDataEvent);
        Listen(EngineEventType.GUILD_NOT_ENTER_GUILD_CALLBACK, NotEnterGuildCallBack);
        Listen(EngineEventType.GUILE_FAIL, GuildFail);
        Listen(EngineEventType.GUILE_UPDATE, RefreshGuild);
        Listen(EngineEventType.GUILD_NEWS_WAITING, OnNews);
        Listen(EngineEventType.MYPAGE_GUILD_NEW_EVENT, CountApplicants);
        Listen(GlobalEventType.OnJoinGuild, OnTakenIn);
        Listen(GlobalEventType.OnExitGuild, OnLeft);
    }

    private void CloseBtnClickHandle() => Close();

    // Called when the player has chosen a member here as a partner for PVP. The partner is shown in the lobby behind this screen.
    private void OnShowFriendTeamDataEvent() => Close();

    private void InitNoGuild()
    {
        if (IsClosed) return;
        guildLevelType = GuildLevelType.Normal;
        Guilds.guildMasterPlayerData = null;
        this.Ask<GetApplyingGuildApi>(request => request.GetApplyingGuild()).Then(CheckApplyingGuildCallBack);
    }

    private GuildDetailApi IninHaveGuild() => this
        .Ask<GuildDetailApi>(request => request.GetGuildInfo(playerData.societyId, isMineGuild: true))
        .Then(CheckExitTimeOver);

    private void ForgetUnknownGuild(GuildDetailApi answer)
    {
        if (answer.Code == ApiInfoCode.NoSuchGuild) ForgetGuild();
    }

    // Called if the server no longer knows the player's guild. Without this, the first tab would go on showing the guild.
    private void ForgetGuild()
    {
        // ExitGuild leads to OnLeft, which would make the tabs too early. With Normal it does nothing.
        guildLevelType = GuildLevelType.Normal;
        DataManage.GetInstance().ExitGuild();
        RefreshGuild();
        InitNoGuild();
    }

    private void CheckApplyingGuildCallBack(GetApplyingGuildApi answer)
    {
        // HasApplied is null if a guild has taken the player in meanwhile. Then GetGuildInfoCallBack has already made the tabs.
        if (answer.HasApplied is not null) Init();
    }

    // Despite its name, this checks nothing. It shows the guild that was just fetched.
    private void CheckExitTimeOver()
    {
        Log.Warning("CheckExitTimeOver");
        GetGuildInfoCallBack();
        RefreshGuild();
    }

    private void RefreshGuild()
    {
        var guild = playerData.societyId == 0 ? null : Guilds.mineGuildInfo;
        headCount.SetActive(guild is not null);
        heads.Show(guild?.memberCount ?? 0, guild?.maxMember ?? 0);
        TimeDelay.inst.Remove(DisBandTimeOn);
        disbandTime = guild?.disbandTime ?? 0;
        if (guild is null || disbandTime == 0) return;

        endingGuildId = guild.societyId;
        TimeDelay.inst.RestartAt(DisBandTimeOn, disbandTime);

        // A disbanded guild accepts nobody any more.
        Guilds.applyingGuildMemberList = [];
    }

    private void OnNews()
    {
        // A member who has been made the master gets other tabs.
        var isMaster = Guilds.mineGuildInfo?.leaderPlayerId == playerData.playerId;
        if (guildLevelType == GuildLevelType.EnterGuildMember && isMaster) IninHaveGuild();
    }

    private void CountApplicants() =>
        guildTabBtnsList.Find(tab => tab.tabType == GuildMainTabType.APPLY)?.ShowCount(Guilds.applyingGuildMemberList.Count);

    private void OnTakenIn()
    {
        // If the player has asked to join and was taken in at once, the reply has already changed the screen.
        if (guildLevelType == GuildLevelType.Normal) IninHaveGuild().Refused(ForgetUnknownGuild);
    }

    private void OnLeft()
    {
        if (guildLevelType == GuildLevelType.Normal) return;
        headCount.SetActive(false);

        var now = GlobalManager.GetInstance().NowTotaMilillisecond;
        var hasEnded = disbandTime != 0 && now >= disbandTime - ClockToleranceMilliseconds;

        // If the guild has ended, DisBandTimeOn has to tell the player so. A player who has left before isn't told.
        if (!hasEnded) TimeDelay.inst.Remove(DisBandTimeOn);
        GetGuildInfoCallBack();
    }

    // Called at the moment when a disbanded guild ends.
    private void DisBandTimeOn()
    {
        if (IsClosed) return;

        // The server also sends a notice of the guild's end. Because of this id, the player doesn't see the notice.
        Guilds.EndedGuildId = endingGuildId;
        MessageBoxData.Unavoidable(LanguageManager.Get("guildExited"), CloseBtnClickHandle).Show();
        EngineEventManager.Post(EngineEventType.GUILE_UPDATE);

        // The event calls RefreshGuild, which may have started this timer again.
        TimeDelay.inst.Remove(DisBandTimeOn);
    }

    // Called when the server has refused something because the screen shows an earlier state of the guild.
    private void GuildFail()
    {
        // When the screen opens next, it shows the stored guild until a reply comes. So the stored guild is brought up to date.
        IninHaveGuild();
        Close();
    }

    private void NotEnterGuildCallBack()
    {
        playerData.societyId = 0;
        Close();
    }
}
