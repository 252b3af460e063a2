/*
 * Keeps the emblem the player is trying out apart from the form's own, which changes only through
 * the callback on confirmation. SetData has to come before OnOpening, which selects the toggle of
 * the emblem stored there.
 */
namespace Yorunami.Client;

public sealed class GuildIconSelectPopup : PopupView
{
    /// <summary>The toggles of the emblems, in the order of <see cref="GuildIconType"/>.</summary>
    [Wired] public TabBar selectItems = null!;

    private Action<GuildIconType> confirmed = null!;

    public GuildIconType guildIconType { get; private set; }

    public void SetData(GuildIconType icon, Action<GuildIconType> whenConfirmed)
    {
        guildIconType = icon;
        confirmed = whenConfirmed;
    }

    protected override void OnOpening() => selectItems.Select((int)guildIconType);

    private void SelectItemChange(int index) => guildIconType = (GuildIconType)index;

    private void ConfirmBtnClick()
    {
        HandleAndPost(guildIconType, EngineEventType.GUILD_CREATE_SELECT_GUILDICON_CLICK, confirmed);
        Close();
    }
}
