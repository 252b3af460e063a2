namespace Yorunami.Client;

/// <summary>
/// The base of the views that sell entries of the shop's table. It does all that happens between the tap on a ware and the
/// request to the server.
/// </summary>
public abstract class ShopView : GameView
{
    public const int CrystalTab = 1;

    public MShop? curSelectShopData { get; private set; }

    /// <summary>Whether the player has enough money for a ware of a regular tab, where festival coins aren't taken.</summary>
    public static bool checkIsMoneyEnough(int priceType, int price) =>
        priceType is >= PriceType.Yen and <= PriceType.Gold && !Price.Of(priceType, price).IsShort;

    public void ShopbuyRequest()
    {
        if (curSelectShopData is not { } row) return;
        SceneConstant.UIContainer.Ask<ShopBuyAPI>(request => request.requestFunction(row.id)).Then(() => shopBuyResponse(row));
        UiSound.Play("_10_Trade");
    }

    /// <summary>
    /// Buys the tapped ware with real money. If the player's birth date isn't known yet, this only asks for it, and the player
    /// has to tap the ware again.
    /// </summary>
    public void CoinBuy()
    {
        if (curSelectShopData is not { } row || Ware.Of(row) is not { } ware) return;

        if (DataManage.GetInstance().paymentDegree == BirthDate.NotGivenYet)
        {
            InstantiateController.Open<AgeCheckBox>(PrefabPaths.AGE_CHECK_BOX_PATH);
            return;
        }

        if (IsWithinAllowance(ware))
        {
            Buy();
            return;
        }

        // A minor may spend only a certain amount in each month. A new month may have begun since the client learned how much is
        // left. So it asks again. Any reply of the server brings this amount.
        this.Ask<InfoNumApi>(request =>
        {
            // While the loading view is shown, nothing else can be chosen.
            request.Request();
            request.needLoadingView = true;
        }).Then(() =>
        {
            if (IsWithinAllowance(ware)) Buy();
            else Offers.Notice(LanguageManager.Get("chaoguokejingoumaixiandu")).Show();
        });

        void Buy() => PaymentManager.Instance.BuyProduct(row.product_identifler);
    }

    public void onBtnBusinessTreatyClick() => CommonWebView.OpenLink(PageLink.Commerce, "shopBusinessTreaty");

    public void onBtnCapitalTreatyClick() => CommonWebView.OpenLink(PageLink.Funds, "shopCapitalTreaty");

    protected static bool EnsureRoomFor(Ware ware)
    {
        switch (ware.Kind)
        {
            case ShopType.UNIT:
                // If there is no room for the unit, the check offers to sell more room. With the unit's price, it can warn a
                // player who couldn't pay for the unit afterwards.
                return ValidateManager.ShopBuyUnitCheck(ware.Price.Cost);

            case ShopType.DISC:
                return !ValidateManager.DiscIsFullCheck(ValidateManager.BuyingADisc);

            default:
                return true;
        }
    }

    protected void InitEventListener() => Listen(EngineEventType.SHOP_NORMAL_COINBUY_BUYFINISH_EVENT, OnSold);

    protected void OnCellTapped(ShopItemScript cell)
    {
        var row = cell._data!;
        if (PriceType.IsRealMoney(row.PriceType)) HandleTap(row, EngineEventType.SHOP_COINBUY_CLICK_EVENT, CoinBuyClickHandle);
        else HandleTap(row, EngineEventType.SHOP_ITEM_CLICK_EVENT, itemClickHandle);
    }

    protected void HandleTap(MShop tapped, string eventType, Action<MShop, Ware> handle) =>
        HandleAndPost(tapped, eventType, _ =>
        {
            if (Ware.Of(tapped) is not { } ware) return;
            curSelectShopData = tapped;
            handle(tapped, ware);
        });

    /// <summary>Has to show the wares anew, since their limits may have changed.</summary>
    protected abstract void OnSold();

    protected virtual void GoToCrystals() { }

    private static bool IsWithinAllowance(Ware ware)
    {
        var left = DataManage.GetInstance().paymentDegree;
        return left == BirthDate.NoLimit || left >= ware.Price.Amount;
    }

    private static string? WhyUseless(Ware ware)
    {
        switch (ware.Kind)
        {
            case ShopType.ITEM:
                var givesRoom = MasterDataManage.GetMasterData<MItem>(ware.MasterId) is { type: MItem.UnitBoxExpansion };
                return givesRoom && ValidateManager.UnitGridIsMax() ? LanguageManager.Get("unitgriddadaoshangxian") : null;

            case ShopType.MISSION_EN when Money.Stamina.Owned >= Money.Stamina.Cap:
                return LanguageManager.Get("npctilichaoguoshangxianbunenggoumai");

            case ShopType.ARENA_EN when Money.ArenaTickets.Owned >= Money.ArenaTickets.Cap:
                return LanguageManager.Get("areanengliangchaoguoshangxianbunenggoumai");

            default:
                return null;
        }
    }

    private static void Confirm(MShop row, Ware ware, Action buy)
    {
        var box = Offers.Question("shopBuySure", buy);
        box.msg = ware.Price.Named(row.priceString.In(Palette.Signal)) + box.msg;
        box.inset = WareCard.Inset(ware);
        box.changes = ware.Changes;
        box.Show();
    }

    private void itemClickHandle(MShop row, Ware ware)
    {
        if (!checkIsMoneyEnough(row.PriceType, ware.Price.Amount)) TellLack(ware.Price);
        else if (row.is_package == 1) OpenPackage(row);
        else if (WhyUseless(ware) is { } reason) Offers.Notice(reason.In(Palette.Danger)).Show();
        else if (EnsureRoomFor(ware)) Confirm(row, ware, ShopbuyRequest);
    }

    private void CoinBuyClickHandle(MShop row, Ware ware)
    {
        if (row.is_package == 1) OpenPackage(row);
        else Confirm(row, ware, CoinBuy);
    }

    private void OpenPackage(MShop row) => InstantiateController.Open<ShopPackageDetail>(
        PrefabPaths.SHOP_PACKAGE_DETAIL_PATH, detail =>
        {
            detail.SetData(row);
            detail.EnterBuyCallBack = SellPackage;
        });

    private void SellPackage(MShop row)
    {
        if (PriceType.IsRealMoney(row.PriceType))
            HandleTap(row, EngineEventType.SHOP_PACKAGE_COINBUY_CLICK_EVENT, PackageCoinBuyClickHandle);
        else HandleTap(row, EngineEventType.SHOP_ITEMBUY_CLICK_EVENT, ItemBuyClickHandle);
    }

    private void ItemBuyClickHandle(MShop row, Ware ware) => Confirm(row, ware, ShopbuyRequest);

    private void PackageCoinBuyClickHandle(MShop row, Ware ware) => Confirm(row, ware, CoinBuy);

    // If gold is missing, no crystals are offered, since these wouldn't help.
    private void TellLack(Price price)
    {
        var box = price.Currency == Money.Gold
            ? Offers.Notice(LanguageManager.Get(ApiInfoCode.TooLittleGold))
            : Offers.TooDear(price.Amount, GoToCrystals);

        if (price.Currency is { } money) box.changes = [Change.Paying(money, price.Amount)];
        box.Show();
    }

    private void shopBuyResponse(MShop row)
    {
        var box = Offers.Notice(LanguageManager.Get("shopBuySccuess"));
        box.inset = WareCard.Inset(Ware.Of(row)!);
        box.Show();
        if (!IsClosed) OnSold();
    }
}
