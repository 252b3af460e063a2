/*
 * Lists the goods now on sale as cells on a shelf and passes a tapped one to buyPanel. When the
 * event for a completed purchase arrives, the cells stay and only their counts are refreshed.
 */
namespace Yorunami.Client;

/// <summary>The exchange: a popup in which the player spends the medals from live matches.</summary>
public sealed class PVPShopUI : PopupView
{
    [Wired] public Shelf ItemCont = null!;
    [Wired] public PVPShopItemMsgPanel buyPanel = null!;
    [Wired] public SceneObject emptyNote = null!;

    public List<PVPShopItem> itemList { get; private set; } = [];

    protected override void OnOpening()
    {
        buyPanel.Owner.SetActive(false);
        ShowData();
        Listen(EngineEventType.SHOP_PVPSHOP_BUY_COMPLETE_EVENT, OnItemBuyCompleteEvent);
    }

    /// <summary>
    /// Both ends are exclusive: a sale that ends at 12:00:00 is listed at 11:59:59, but no longer
    /// at 12:00:00.
    /// </summary>
    private static IEnumerable<MPVPShop> InitShowList(DateTime now) => MasterDataManage.All<MPVPShop>()
        .Where(good => good.effectiveStartTime < now && now < good.effectiveEndTime).OrderBy(good => good.index);

    private void ShowData()
    {
        itemList = ItemCont.Fill<PVPShopItem, MPVPShop>(
            PrefabPaths.PVP_SHOP_ITEM_PATH, InitShowList(GlobalManager.GetInstance().NowDateTime),
            (cell, good) => cell.SetData(good), dropIn: true);
        itemList.ForEach(cell => cell.Tapped.Add(OnGoodTapped));
        emptyNote.SetActive(itemList.Count == 0);
    }

    private void OnGoodTapped(MPVPShop good) =>
        HandleAndPost(good, EngineEventType.SHOP_PVPSHOP_OPEN_BUY_PANEL_EVENT, OnOpenBuyPanelEvent);

    private void OnOpenBuyPanelEvent(MPVPShop good) => buyPanel.SetData(good);

    /// <summary>
    /// RefreshBuyNum reads the number bought from DataManage, so that number must be up to date
    /// before this event is posted.
    /// </summary>
    private void OnItemBuyCompleteEvent() => itemList.ForEach(cell => cell.RefreshBuyNum());
}
