namespace Yorunami.Client;

/// <summary>What a player without a guild sees first: the guild that has been asked, or the way to find one.</summary>
public sealed class GuildNotEnterInfoPanel : GuildPanel
{
    [Wired] public SceneObject mainContainer = null!, enterNone = null!, waiting = null!;

    public GuildControl guildControl { get; set; } = null!;

    protected override void OnStarted()
    {
        // The details, opened from the flyer, can take the application back and make it again.
        Listeners.Add(EngineEventType.GUILD_GUILDDETAIL_APPLY_CALLBACK, _ => ShowStanding());
        Listeners.Add(EngineEventType.GUILD_CHECK_APPLYING_GUILD_CALLBACK, _ => ShowStanding());
        var request = Owner.Add<GetApplyingGuildApi>();
        request.callBack = _ => ShowStanding();
        request.GetApplyingGuild();
    }

    private void ShowStanding()
    {
        if (IsGone) return;
        GameUtilTool.ClearChild(mainContainer, isImmediate: true);
        enterNone.SetActive(Guilds.applyingGuildInfo is null);
        waiting.SetActive(Guilds.applyingGuildInfo is not null);
        if (Guilds.applyingGuildInfo is { } asked) GuildInfoItem.Pin(asked, mainContainer);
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
