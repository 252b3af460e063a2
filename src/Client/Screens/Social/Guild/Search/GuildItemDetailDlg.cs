namespace Yorunami.Client;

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

    public static void OpenFor(Component asker, int guildId) =>
        asker.Ask<GuildDetailApi>(request => request.GetGuildInfo(guildId)).Then(() =>
        {
            if (asker.Owner.IsActive) GetGuildDetailCallBack(guildId);
        });

    public void SetData(GuildItemInfo guild, PlayerData master, bool hasApplied)
    {
        guildInfo = guild;
        masterData = master;
        isApplied = hasApplied;
    }

    protected override void OnOpening()
    {
        Listen(EngineEventType.GUILD_GUILDDETAIL_APPLY_CALLBACK, ApplyGuildCallBack);
        Listen(EngineEventType.GUILD_CHECK_APPLYING_GUILD_CALLBACK, OnApplicationEnded);
        Listen(GlobalEventType.OnJoinGuild, OnJoinedGuild);
        SetBaseDataValue();
    }

    // While this popup is on top, message boxes tell the player news such as an expulsion.
    protected override void OnUpdate() => GuildNews.TellAt(this);

    private static void GetGuildDetailCallBack(int guildId)
    {
        var guild = GuildManager.IsOwn(guildId) ? Guilds.mineGuildInfo : Guilds.currentGuildInfo;
        var master = Guilds.otherGuildMasterPlayerData;
        if (guild is null || master is null) return;

        var hasApplied = Guilds.applyingGuildInfo?.societyId == guildId;
        InstantiateController.Open<GuildItemDetailDlg>(
            PrefabPaths.GUILD_INFO_ITEM_DETAIL_PATH, dialog => dialog.SetData(guild, master, hasApplied));
    }

    private void SetBaseDataValue()
    {
        pages.Select(0);
        ShowIntroduction();
        masterInfo.SetData(masterData);
        ShowGuild();

        // This object may have been in use before, with the list scrolled down.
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

    private void ApplyGuild()
    {
        // A new application replaces an earlier application to another guild. The question says so.
        var hasAppliedElsewhere = Guilds.applyingGuildInfo is not null;
        var question = hasAppliedElsewhere
            ? "yijingyoushenqingzhongdegonghuishifoujixu"
            : "querenyaoxianggaigonghuifachushenqing";
        this.Confirm(LanguageManager.Get(question), SendApplyApi);
    }

    private void SendApplyApi() =>
        this.Ask<ApplyGuildApi>(request => request.ApplyGuild(guildInfo.societyId)).Then(OnApplied).Refused(OnRefused);

    private void OnApplied(ApplyGuildApi answer)
    {
        if (answer.HasWholeGuild)
        {
            Close();
            return;
        }

        // The player may have joined although the reply lacks a part of the guild's data. Then the guild is fetched for the other
        // screens.
        var own = DataManage.Player.societyId;
        if (own != 0) this.Ask<GuildDetailApi>(request => request.GetGuildInfo(own));
    }

    private void OnRefused(ApplyGuildApi answer)
    {
        const string GuildFull = ApiInfoCode.CODE_405, GuildDisbanding = ApiInfoCode.CODE_410;
        if (answer.Code is GuildFull or GuildDisbanding) LookAgain();
    }

    private void LookAgain() => this.Ask<GuildDetailApi>(request => request.GetGuildInfo(guildInfo.societyId)).Then(() =>
    {
        guildInfo = Guilds.currentGuildInfo ?? guildInfo;
        ShowGuild();
    });

    private void ApplyGuildCallBack(EngineEvent e)
    {
        // The event tells whether the player has joined the guild. If not, their application waits for an answer.
        isApplied = e.eventParams is false;
        ShowButtons(mayApply: false);
    }

    private void OnJoinedGuild()
    {
        // If this is now the player's own guild, the guild screen shows more about it than this popup.
        if (GuildManager.IsOwn(guildInfo.societyId)) Close();
        else ShowButtons(mayApply: false);
    }

    // The player has taken the application back, or was refused.
    private void OnApplicationEnded()
    {
        // While the application waited, the guild may have got room or become full. So the player can apply again, and the server
        // refuses if need be.
        var mayApply = isApplied || guildInfo.HasRoom;
        isApplied = false;
        ShowButtons(mayApply);
    }

    private void CancleApply() => this.ConfirmTakingBackApplication(SendCancleApi);

    private void SendCancleApi() =>
        this.Ask<CancleApplyGuildApi>(request => request.CancleGuildApply(guildInfo.societyId)).Then(CancleApplyCallBack);

    private void CancleApplyCallBack(CancleApplyGuildApi answer)
    {
        // The guild may have taken the player in just before they could withdraw the application.
        if (answer.IsTakenIn) Close();
    }
}
