/*
 * Finds a shop row or a sale offer by its id, taps its cell and confirms.
 */
namespace Yorunami.Play.Tests;

/// <summary>Buys in the shop, by taps.</summary>
internal sealed class ShopTaps(Thumb thumb)
{
    public void Buy(int rowId)
    {
        var tabs = MShopTabManager.GetInstance();
        // Single demands that exactly one tab's list has the row; with none or two it throws
        // before the first tap.
        var tab = tabs.GetShopTableType(tabs.GetShopDataList().Single(rows => rows.Exists(row => row.id == rowId)));
        thumb.Go("ShopBtn", $"tab_{tab}");
        thumb.Pick<ShopItemScript>(cell => cell._data?.id == rowId);
        thumb.Tap(tab == ShopPanelScript.FestivalTab ? "buyBtn" : "MessageBox/enterBtn");
        thumb.Game.Answer("shopBuySccuess");
    }

    public void BuyOnSale(int offerId)
    {
        thumb.Go("ShopBtn");
        thumb.Pick<ShopItemScript>(cell => cell._discountShopData?.id == offerId);
        thumb.Tap("buyBtn");
    }
}
