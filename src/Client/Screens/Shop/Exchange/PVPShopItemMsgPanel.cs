/*
 * Shows the deal for one good and, once the player agrees, asks the server for the trade. SetData
 * must come first, since BuyEvent works on the stored good.
 */
namespace Yorunami.Client;

/// <summary>The dialog of the exchange that asks the player before medals are spent.</summary>
public sealed class PVPShopItemMsgPanel : Component
{
    [Wired] public DealPanel deal = null!;

    private PVPShopBuyItemApi? request;
    private MPVPShop data = null!;

    /// <summary>
    /// False before the first request too, as null doesn't match the pattern.
    /// </summary>
    public bool IsShopping => request is { IsDone: false };

    public void SetData(MPVPShop good)
    {
        data = good;
        deal.Show(Ware.Of(good), isEnough: Money.Medals.Owned >= good.price);
    }

    public void BuyEvent()
    {
        // The panel closes before the reply, so it can be opened again while a trade still runs. A
        // second purchase is ignored until then.
        if (IsShopping) return;

        var whyNot = (ShopType)data.mResourceTypeidProduct switch
        {
            ShopType.UNIT => ShopManager.GetInstance().IsBuyUnit(),
            ShopType.DISC => ShopManager.GetInstance().IsBuyDisc(),
            _ => "",
        };
        if (whyNot == "") Trade();
        else Offers.Notice(whyNot).Show();
        CloseThis();
    }

    public void Cancel()
    {
        UiSound.Cancel();
        CloseThis();
    }

    public void CloseThis()
    {
        Owner.SetActive(false);
        EngineEventManager.Post(EngineEventType.HIDE_TIPS);
    }

    private void Trade()
    {
        request = SceneConstant.networkController.Ask<PVPShopBuyItemApi>(buying => buying.Request(data.id));
        UiSound.Play("_10_Trade");
    }
}
