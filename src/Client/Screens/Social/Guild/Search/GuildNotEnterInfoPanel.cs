namespace Yorunami.Client;

/// <summary>What a player without a guild sees first: the guild that has been asked, or the way to find one.</summary>
public sealed class GuildNotEnterInfoPanel : GuildPanel
{
    [Wired] public SceneObject mainContainer = null!, enterNone = null!, waiting = null!;

    private GuildInfoItem? guildInfoItem;
    private bool haveApplyGuild;

    public GuildControl guildControl { get; set; } = null!;

    public void SetData(bool haveApply) => haveApplyGuild = haveApply;

    protected override void OnStarted()
    {
        // The details, opened from the flyer, can take the application back and make it again.
        Listeners.Add(EngineEventType.GUILD_GUILDDETAIL_APPLY_CALLBACK, _ => ShowStanding());
        Listeners.Add(EngineEventType.GUILD_CHECK_APPLYING_GUILD_CALLBACK, _ => ShowStanding());
        var request = Owner.Add<GetApplyingGuildApi>();
        request.callBack = CheckApplyingGuildCallBack;
        request.GetApplyingGuild();
    }

    private void ShowStanding() => CheckApplyingGuildCallBack(Guilds.applyingGuildInfo is not null);

    private void CheckApplyingGuildCallBack(bool haveApply)
    {
        if (IsGone) return;
        SetData(haveApply);
        enterNone.SetActive(!haveApplyGuild);
        waiting.SetActive(haveApplyGuild);
        guildInfoItem?.Owner.DestroyNow();
        guildInfoItem = haveApplyGuild ? GuildInfoItem.Pin(Guilds.applyingGuildInfo!, mainContainer) : null;
    }

    private void Search() => guildControl.GoTo(GuildMainTabType.MEMBER_SEARCH);

    private void CancleApplyBtnClickHandle() => this.Confirm(LanguageManager.Get("shifouquxiaogonghuishenqing"), SendCancleApi);

    private void SendCancleApi()
    {
        if (Guilds.applyingGuildInfo is not { } asked) return;
        var request = Owner.Add<CancleApplyGuildApi>();
        request.callBack = DestroyApplyGuild;
        request.CancleGuildApply(asked.societyId);
    }

    private void DestroyApplyGuild(string code)
    {
        if (code == ApiInfoCode.CODE_404) EngineEventManager.Post(EngineEventType.GUILD_REFRESH_ALL_GUILD_INFO_CALLBACK);
        else ShowStanding();
    }
}
