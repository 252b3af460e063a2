namespace Yorunami.Client;

/// <summary>
/// The first tab for a player without a guild. It shows the guild to which they have applied, or the way to find one.
/// </summary>
public sealed class GuildNotEnterInfoPanel : GuildPanel
{
    [Wired] public SceneObject mainContainer = null!, enterNone = null!, waiting = null!;

    private GuildInfoItem? guildInfoItem;
    private bool haveApplyGuild;

    public GuildControl guildControl { get; set; } = null!;

    public void SetData(bool haveApply) => haveApplyGuild = haveApply;

    protected override void OnStarted()
    {
        // In the guild's details, the player can also withdraw the application, or apply again. These events tell of both.
        Listeners.Add(EngineEventType.GUILD_GUILDDETAIL_APPLY_CALLBACK, _ => ShowApplication());
        Listeners.Add(EngineEventType.GUILD_CHECK_APPLYING_GUILD_CALLBACK, _ => ShowApplication());
        this.Ask<GetApplyingGuildApi>(request => request.GetApplyingGuild()).Then(CheckApplyingGuildCallBack);
    }

    private void CheckApplyingGuildCallBack(GetApplyingGuildApi answer)
    {
        // HasApplied is null if the player is in a guild already. Then the screen has just made other tabs.
        if (answer.HasApplied is not null) ShowApplication();
    }

    private void ShowApplication()
    {
        SetData(Guilds.applyingGuildInfo is not null);
        enterNone.SetActive(!haveApplyGuild);
        waiting.SetActive(haveApplyGuild);
        guildInfoItem?.Owner.DestroyNow();
        guildInfoItem = haveApplyGuild ? GuildInfoItem.Add(mainContainer) : null;
        guildInfoItem?.Pin(Guilds.applyingGuildInfo!, place: 0);
    }

    private void Search() => guildControl.GoTo(GuildMainTabType.MEMBER_SEARCH);

    private void CancleApplyBtnClickHandle() => this.ConfirmTakingBackApplication(SendCancleApi);

    private void SendCancleApi()
    {
        if (Guilds.applyingGuildInfo is { } asked)
            this.Ask<CancleApplyGuildApi>(request => request.CancleGuildApply(asked.societyId));
    }
}
