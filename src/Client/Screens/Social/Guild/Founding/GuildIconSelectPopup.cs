namespace Yorunami.Client;

/// <summary>The five emblems, to choose one.</summary>
public sealed class GuildIconSelectPopup : PopupView
{
    /// <summary>A toggle for each emblem, in their order.</summary>
    [Wired] public TabBar selectItems = null!;

    public GuildIconType guildIconType { get; private set; }

    public void SetData(GuildIconType icon) => guildIconType = icon;

    protected override void OnOpening() => selectItems.Select((int)guildIconType);

    private void SelectItemChange(int index) => guildIconType = (GuildIconType)index;

    private void ConfirmBtnClick()
    {
        EngineEventManager.Post(EngineEventType.GUILD_CREATE_SELECT_GUILDICON_CLICK, guildIconType);
        Close();
    }
}
