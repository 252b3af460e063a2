/*
 * Shows one ware, judges the price against the festival coins owned, and reports acceptance
 * through a callback before closing.
 */
namespace Yorunami.Client;

/// <summary>The dialog that asks the player before festival coins are spent.</summary>
public sealed class DropEventShopBuyPanel : PopupView
{
    [Wired] public DealPanel deal = null!;

    public Action? EnterBuyCallBacl;

    public void SetData(MShop row)
    {
        cancelSound = true;
        if (Ware.Of(row) is { } ware) deal.Show(ware, isEnough: Money.FestivalCoins.Owned >= ware.Price.Amount);
    }

    public void CancelBuyEvent() => Close();

    public void EnterBuy()
    {
        // Without this check, a tap after the popup has closed would still run the callback.
        if (IsClosed) return;
        EnterBuyCallBacl?.Invoke();
        cancelSound = false;
        Close();
    }
}
