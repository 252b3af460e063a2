namespace Yorunami.Client;

/// <summary>One guild with its master and its members. From here a player applies, or takes that back.</summary>
public sealed class GuildItemDetailDlg : PopupView
{
    [Wired] public GuildPlate plate = null!;
    [Wired] public GuildMasterInfo masterInfo = null!;
    [Wired] public TabBar pages = null!;
    [Wired] public SceneObject introductionPanel = null!, memberPanel = null!, grid = null!;
    [Wired] public SceneObject applyGuildBtn = null!, cancleApplyBtn = null!;

    private GuildItemInfo guildInfo = new();
    private PlayerData masterData = new();
    private bool isApplied;

    private RowList<GuildMemberInfo, GuildMemberNormal> Members => field ??= new(
        grid, GuildMemberNormal.Add, member => member.playerId,
        (row, member) => row.SetData(member, member.playerId == guildInfo.leaderPlayerId, canClick: false));

    private static GuildManager Guilds => GuildManager.instance;

    /// <summary>Fetches the guild, and opens the dialog if the asker is still to be seen then.</summary>
    public static void OpenFor(Component asker, int guildId) =>
        asker.Ask<GuildDetailApi>(request => request.GetGuildInfo(guildId)).Then(() =>
        {
            if (asker.Owner.IsActive) GetGuildDetailCallBack(guildId);
        });

    public void SetData(GuildItemInfo guild, PlayerData master, bool hasApplied) =>
        (guildInfo, masterData, isApplied) = (guild, master, hasApplied);

    protected override void OnOpening()
    {
        Listen(EngineEventType.GUILD_GUILDDETAIL_APPLY_CALLBACK, ApplyGuildCallBack);
        Listen(EngineEventType.GUILD_CHECK_APPLYING_GUILD_CALLBACK, FollowApplication);
        Listen(GlobalEventType.OnJoinGuild, FollowAcceptance);
        SetBaseDataValue();
    }

    protected override void OnUpdate() => GuildNews.TellAt(this);

    private static void GetGuildDetailCallBack(int guildId)
    {
        var guild = GuildManager.IsOwn(guildId) ? Guilds.mineGuildInfo : Guilds.currentGuildInfo;
        if (guild is null || Guilds.otherGuildMasterPlayerData is not { } master) return;
        InstantiateController.Open<GuildItemDetailDlg>(
            PrefabPaths.GUILD_INFO_ITEM_DETAIL_PATH,
            dialog => dialog.SetData(guild, master, Guilds.applyingGuildInfo?.societyId == guildId));
    }

    private void SetBaseDataValue()
    {
        pages.Select(0);
        ShowIntroduction();
        masterInfo.SetData(masterData);
        ShowGuild();
        if (guildInfo.guildMembers is [var first, ..]) Members.Reveal(first.playerId);
    }

    private void ShowGuild()
    {
        plate.Show(guildInfo);
        ShowButtons(guildInfo.HasRoom);
        Members.Show(guildInfo.guildMembers);
    }

    private void TurnPage(int page)
    {
        if (page == 0) ShowIntroduction();
        else ShowMember();
    }

    private void ShowIntroduction()
    {
        memberPanel.SetActive(false);
        introductionPanel.SetActive(true);
    }

    private void ShowMember()
    {
        memberPanel.SetActive(true);
        introductionPanel.SetActive(false);
    }

    private void ShowButtons(bool mayApply)
    {
        var isFree = DataManage.Player.societyId == 0;
        cancleApplyBtn.SetActive(isFree && isApplied);
        applyGuildBtn.SetActive(isFree && !isApplied && mayApply);
    }

    private void ApplyGuild() => this.Confirm(
        Guilds.applyingGuildInfo is null
            ? LanguageManager.Get("querenyaoxianggaigonghuifachushenqing")
            : LanguageManager.Get("yijingyoushenqingzhongdegonghuishifoujixu"),
        SendApplyApi);

    private void SendApplyApi() =>
        this.Ask<ApplyGuildApi>(request => request.ApplyGuild(guildInfo.societyId)).Then(answer =>
        {
            if (answer.IsTakenIn) Close();
            else if (DataManage.Player.societyId is not 0 and var own)
                this.Ask<GuildDetailApi>(request => request.GetGuildInfo(own));
        }).Refused(answer =>
        {
            if (answer.Code is ApiInfoCode.CODE_405 or ApiInfoCode.CODE_410) LookAgain();
        });

    // Others have been quicker, or the guild is about to end.
    private void LookAgain() => this.Ask<GuildDetailApi>(request => request.GetGuildInfo(guildInfo.societyId)).Then(() =>
    {
        guildInfo = Guilds.currentGuildInfo ?? guildInfo;
        ShowGuild();
    });

    private void ApplyGuildCallBack(EngineEvent e)
    {
        isApplied = e.eventParams is false;
        ShowButtons(mayApply: false);
    }

    // The guild's own screen shows more of it than this, and newer.
    private void FollowAcceptance()
    {
        if (GuildManager.IsOwn(guildInfo.societyId)) Close();
        else ShowButtons(mayApply: false);
    }

    // Taken back, or refused. If it was for this guild, that may have room again by the next try, though it was full before.
    private void FollowApplication()
    {
        var mayApply = isApplied || guildInfo.HasRoom;
        isApplied = false;
        ShowButtons(mayApply);
    }

    private void CancleApply() => this.ConfirmTakingBackApplication(SendCancleApi);

    private void SendCancleApi() =>
        this.Ask<CancleApplyGuildApi>(request => request.CancleGuildApply(guildInfo.societyId)).Then(CancleApplyCallBack);

    private void CancleApplyCallBack(CancleApplyGuildApi answer)
    {
        if (answer.IsTakenIn) Close();
    }
}
