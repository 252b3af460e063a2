using System.Globalization;

namespace Yorunami.Client;

/// <summary>
/// A banner of the home screen. A tap leads to what it advertises. It isn't a button, since that would keep presses from the
/// list of banners, which the player can drag.
/// </summary>
public sealed class AdvertItem : Component, IClickHandler
{
    // The banner for invitations opens the search for friends, because the tab with the invitation code is off.
    private const int AddFriendTab = 2;

    [Wired] public GameImage icon = null!;

    public AdvertServiceData? data { get; private set; }

    // The tab on which the advertised screen opens, or null for its usual tab.
    private int? Tab => int.TryParse(data?.additionalResources, CultureInfo.InvariantCulture, out var tab) ? tab : null;

    private string Address => ServiceConfigUtil.PageUrl(data?.additionalResources ?? "");

    public void SetData(AdvertServiceData banner)
    {
        data = banner;
        ShowImg();
    }

    public void ShowImg() => UIIconFactory.GetAdvertItemIcon(data, icon);

    public void OnClick(PointerEvent pointer) => OnClickEvent();

    public void OnClickEvent()
    {
        UiSound.Tap();
        switch (data?.pageJumpType)
        {
            case null or AdvertType.Default: Log.Err("No PageJump!"); break;
            case AdvertType.GACHA_CRYSTAL or AdvertType.GACHA_POINT or AdvertType.GACHA_REEL:
                // These three follow each other like the tabs of the gacha screen, which are counted from 0.
                Entrances.Gacha(data.pageJumpType - AdvertType.GACHA_CRYSTAL);
                break;
            case AdvertType.SHOP_CRYSTAL or AdvertType.SHOP_COMMON or AdvertType.SHOP_EAT_SOMETHING or AdvertType.SHOP_SALE
                or AdvertType.SHOP_DROP_EVENT when PlayerData.isOpenShop:
                // Until the shop is open, its banners do nothing. Neither do the buttons to it.
                Entrances.Shop(Tab);
                break;
            case AdvertType.EVENT: OpenSpecialMap(); break;
            case AdvertType.INVITATION: Entrances.Friends(AddFriendTab); break;
            case AdvertType.EXTERNAL_LINKS: Device.OpenAddress(Address); break;
            case AdvertType.WEB_VIEW: CommonWebView.AddView()?.setMainUrl(Address); break;
            case AdvertType.ARENA: OpenArena(); break;
        }
    }

    private static void OpenArena()
    {
        if (!Entrances.IsBattleModeOpen) Tell(Entrances.BattleModeRankText);
        else if (ArenaClosedBox.CheckIsOpen()) Entrances.ArenaLobbyOverBattleModes();
    }

    private static void Tell(string text) => MessageBoxManage.ShowOneBtnPopup(text);

    private void OpenSpecialMap()
    {
        if (PlayerData.isOpenDungeon) Entrances.SpecialMap(Tab ?? 0);
        else Tell(PlayerData.DungeonCondition());
    }
}
