namespace Yorunami.Client;

/// <summary>The guild screen. This file finds out what the player is to a guild, and follows when that changes.</summary>
public sealed partial class GuildControl : ScreenView
{
    // The server's word of the end may come a little before the client's own clock says so.
    private const int ClockTolerance = 2000;

    [Wired] public SceneObject miniChat = null!, headCount = null!;
    [Wired] public Counter heads = null!;

    private long disbandTime;
    private int endingGuild;

    public GuildLevelType guildLevelType { get; private set; }

    public static int GUILD_INPUT_LIMIT_LEFT_LENGTH => GuildLimits.Description.Least - 1;

    public static int GUILD_INFO_LIMITLENGTH => GuildLimits.Description.Most;

    public static int GUILD_MSG_LIMITLENGTH => GuildLimits.Message.Most;

    public static int GUILD_NAME_LIMIT_LEFT_LENGTH => GuildLimits.Name.Least;

    public static int GUILD_NAME_LIMIT_RIGHT_LENGTH => GuildLimits.Name.Most;

    private static GuildManager Guilds => GuildManager.instance;

    private static PlayerData playerData => DataManage.Player;

    /// <summary>Decides by the master that is known, and builds the tabs anew.</summary>
    public void GetGuildInfoCallBack()
    {
        if (IsClosed) return;
        guildLevelType = Guilds.guildMasterPlayerData?.playerId switch
        {
            null => GuildLevelType.Normal,
            var master when master == playerData.playerId => GuildLevelType.EnterGuildMaster,
            _ => GuildLevelType.EnterGuildMember,
        };
        if (guildLevelType == GuildLevelType.EnterGuildMaster && Guilds.mineGuildInfo is { disbandTime: 0 })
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
        room.Expect(clubRoom, backstage, flyerWall);
        FollowGuild();
        if (playerData.societyId != 0) IninHaveGuild().Refused(ForgetIfNoMore);
        else InitNoGuild();
        TutorialViewController.Inst.DoGuide(TutorialViewController.GuidePageType.guild, fonce: false);
    }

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
        Listen(EngineEventType.GUILE_UPDATE, FollowGuild);
        Listen(EngineEventType.GUILD_NEWS_WAITING, OnNews);
        Listen(EngineEventType.MYPAGE_GUILD_NEW_EVENT, CountApplicants);
        Listen(GlobalEventType.OnJoinGuild, OnTakenIn);
        Listen(GlobalEventType.OnExitGuild, OnLeft);
    }

    private void CloseBtnClickHandle() => Close();

    private void OnShowFriendTeamDataEvent() => Close();

    private void InitNoGuild()
    {
        if (IsClosed) return;
        (guildLevelType, Guilds.guildMasterPlayerData) = (GuildLevelType.Normal, null);
        this.Ask<GetApplyingGuildApi>(request => request.GetApplyingGuild()).Then(CheckApplyingGuildCallBack);
    }

    private GuildDetailApi IninHaveGuild() => this
        .Ask<GuildDetailApi>(request => request.GetGuildInfo(playerData.societyId, isMineGuild: true))
        .Then(CheckExitTimeOver);

    private void ForgetIfNoMore(GuildDetailApi answer)
    {
        if (answer.Code == ApiInfoCode.NoSuchGuild) ForgetGuild();
    }

    // Or the first tab would go on showing the guild that the server no longer knows.
    private void ForgetGuild()
    {
        guildLevelType = GuildLevelType.Normal;
        DataManage.GetInstance().ExitGuild();
        FollowGuild();
        InitNoGuild();
    }

    private void CheckApplyingGuildCallBack(GetApplyingGuildApi answer)
    {
        if (answer.HasApplied is not null) Init();
    }

    private void CheckExitTimeOver()
    {
        Log.Warning("CheckExitTimeOver");
        GetGuildInfoCallBack();
        FollowGuild();
    }

    private void FollowGuild()
    {
        var guild = playerData.societyId == 0 ? null : Guilds.mineGuildInfo;
        headCount.SetActive(guild is not null);
        heads.Show(guild?.memberCount ?? 0, guild?.maxMember ?? 0);
        TimeDelay.inst.Remove(DisBandTimeOn);
        if ((disbandTime = guild?.disbandTime ?? 0) == 0) return;
        endingGuild = guild!.societyId;
        TimeDelay.inst.RestartAt(DisBandTimeOn, disbandTime);

        // Nobody is taken in any more.
        Guilds.applyingGuildMemberList = [];
    }

    // One who is made master has other tabs.
    private void OnNews()
    {
        if (guildLevelType == GuildLevelType.EnterGuildMember && Guilds.mineGuildInfo?.leaderPlayerId == playerData.playerId)
            IninHaveGuild();
    }

    private void CountApplicants() =>
        guildTabBtnsList.Find(tab => tab.tabType == GuildMainTabType.APPLY)?.ShowCount(Guilds.applyingGuildMemberList.Count);

    // The player's own joining has been shown by its reply already.
    private void OnTakenIn()
    {
        if (guildLevelType == GuildLevelType.Normal) IninHaveGuild().Refused(ForgetIfNoMore);
    }

    private void OnLeft()
    {
        if (guildLevelType == GuildLevelType.Normal) return;
        headCount.SetActive(false);
        if (disbandTime == 0 || GlobalManager.GetInstance().NowTotaMilillisecond < disbandTime - ClockTolerance)
            TimeDelay.inst.Remove(DisBandTimeOn);
        GetGuildInfoCallBack();
    }

    private void DisBandTimeOn()
    {
        if (IsClosed) return;
        Guilds.EndTold = endingGuild;
        MessageBoxData.Unavoidable(LanguageManager.Get("guildExited"), CloseBtnClickHandle).Show();
        EngineEventManager.Post(EngineEventType.GUILE_UPDATE);
        TimeDelay.inst.Remove(DisBandTimeOn);
    }

    private void GuildFail()
    {
        IninHaveGuild();
        Close();
    }

    private void NotEnterGuildCallBack()
    {
        playerData.societyId = 0;
        Close();
    }
}
