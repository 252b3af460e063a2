namespace Yorunami.Client;

/// <summary>The tab with the player's own guild.</summary>
public sealed class GuildInfoPanel : GuildPanel
{
    [Wired] public GuildPlate plate = null!;
    [Wired] public PlayerPlate master = null!;
    [Wired] public GuildGathering gathering = null!;
    [Wired] public UnitItem mainUnitItem = null!;
    [Wired] public SceneObject dissolveGuildGo = null!, guildEditBtn = null!, guildExitBtn = null!;
    [Wired] public Text dissolveGuildTime = null!, guildMsgValue = null!;

    private GuildControl guildControl = null!;
    private GuildItemInfo? guildInfo;

    public void SetData(GuildControl screen, GuildItemInfo? guild)
    {
        guildControl = screen;
        guildInfo = guild;
        LoadData();
        if (player.societyId != 0) return;

        // The player is no longer in the guild. If the master is null, the screen makes the tabs for players without a guild.
        Guilds.guildMasterPlayerData = null;
        EngineEventManager.Post(EngineEventType.GUILD_REFRESH_ALL_GUILD_INFO_CALLBACK);
    }

    public void RefreshData(GuildItemInfo? guild)
    {
        guildInfo = guild;
        LoadData();
    }

    protected override void OnStarted()
    {
        // The editor may be closed before the server answers. So this panel listens for the answer itself.
        Listeners.Add(EngineEventType.GUILD_EDIT_GUILD_CALLBACK, _ => RefreshData(Guilds.mineGuildInfo));
        Listeners.Add(EngineEventType.GUILE_UPDATE, _ => RefreshGuild());
    }

    private void RefreshGuild()
    {
        RefreshData(Guilds.mineGuildInfo);
        if (guildInfo is null) return;

        var masterId = guildInfo.leaderPlayerId;
        var isMasterKnown = masterId == Guilds.guildMasterPlayerData?.playerId;

        // If the player has become the master, the screen itself fetches the guild and gets other tabs.
        if (isMasterKnown || masterId == player.playerId) return;

        this.Ask<GuildDetailApi>(request => request.GetGuildInfo(guildInfo.societyId, isMineGuild: true))
            .Then(() => RefreshData(Guilds.mineGuildInfo));
    }

    private void LoadData()
    {
        if (guildInfo is null) return;
        plate.Show(guildInfo);
        guildMsgValue.Value = guildInfo.societyMessage;
        dissolveGuildGo.SetActive(guildInfo.IsDisbanded);
        dissolveGuildTime.Value = GuildManager.DateText(guildInfo.disbandTime, "yyyy-MM-dd HH:mm:ss");
        guildEditBtn.SetActive(player.playerId == guildInfo.leaderPlayerId);
        guildExitBtn.SetActive(player.playerId != guildInfo.leaderPlayerId);
        if (Guilds.guildMasterPlayerData is { } leader) master.ShowMaster(leader, Guilds.mainUnit);
        mainUnitItem.SetUnitData(Guilds.mainUnit);
        gathering.Show(guildInfo, Guilds.mainUnit);
    }

    private void GuildEditBtnClick()
    {
        UiSound.Tap();
        InstantiateController.Open<GuildInfoEditorDlg>(PrefabPaths.GUILD_INFO_EDITDLG_PATH, editor => editor.SetData(guildInfo!));
    }

    private void GuildExitBtnClick() =>
        this.Confirm(LanguageManager.Get("shifoutuichugaigonghui"), ExitGuildConfirm, isDanger: true);

    private void ExitGuildConfirm() =>
        this.Ask<WithdrawGuildApi>(request => request.ExitGuild(guildInfo!.societyId)).Then(ExitCallBack);

    // Also called if the server has refused. The code tells why.
    private void ExitCallBack(WithdrawGuildApi answer)
    {
        switch (answer.Code)
        {
            // The player has left the guild, or wasn't in it any more. The server's message about this comes a moment later, and
            // the screen would show the guild until then.
            case ApiInfoCode.SUCCESS or ApiInfoCode.CODE_408:
                NewIconManager.GetInstance().GuildIsnew = false;
                DataManage.GetInstance().guildMessageList.Clear();
                DataManage.GetInstance().ExitGuild();
                return;

            // Meanwhile the player has become the master, and a master can't leave the guild.
            case ApiInfoCode.CODE_412:
                Guilds.BecomeMaster();
                break;
        }

        guildControl.GetGuildInfoCallBack();
    }
}
