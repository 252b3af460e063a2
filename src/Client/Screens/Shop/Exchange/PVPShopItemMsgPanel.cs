namespace Yorunami.Client;

/// <summary>Asks before medals are traded.</summary>
public sealed class PVPShopItemMsgPanel : Component
{
    [Wired] public DealPanel deal = null!;

    private PVPShopBuyItemApi? request;
    private MPVPShop data = null!;

    /// <summary>A request removes itself however it ends, so this can't stay set.</summary>
    public bool IsShopping => request != null;

    public void SetData(MPVPShop good)
    {
        data = good;
        deal.Show(Ware.Of(good), isEnough: Money.Medals.Owned >= good.price);
    }

    public void BuyEvent()
    {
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
        request = SceneConstant.networkController.AssemblyServiceApi<PVPShopBuyItemApi>();
        request.Request(data.id);
        UiSound.Play("_10_Trade");
    }
}
