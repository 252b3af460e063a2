namespace Yorunami.Client;

/// <summary>The five emblems, to choose one.</summary>
public sealed class GuildIconSelectPopup : PopupView
{
    /// <summary>A toggle for each emblem, in their order.</summary>
    [Wired] public TabBar selectItems = null!;

    private Action<GuildIconType> confirmed = null!;

    public GuildIconType guildIconType { get; private set; }

    public void SetData(GuildIconType icon, Action<GuildIconType> whenConfirmed) =>
        (guildIconType, confirmed) = (icon, whenConfirmed);

    protected override void OnOpening() => selectItems.Select((int)guildIconType);

    private void SelectItemChange(int index) => guildIconType = (GuildIconType)index;

    private void ConfirmBtnClick()
    {
        Decide(guildIconType, EngineEventType.GUILD_CREATE_SELECT_GUILDICON_CLICK, confirmed);
        Close();
    }
}
