namespace Yorunami.Client;

/// <summary>A view that sells rows of the shop table: what happens between the tap on a cell and the request.</summary>
public abstract class ShopView : GameView
{
    public const int CrystalTab = 1;

    private const int UnitRoomItem = 5;

    /// <summary>The row that was tapped last.</summary>
    public MShop? curSelectShopData { get; private set; }

    /// <summary>The festival's coins buy nothing on a regular tab.</summary>
    public static bool checkIsMoneyEnough(int priceType, int price) =>
        priceType is >= PriceType.Yen and <= PriceType.Gold && !Price.Of(priceType, price).IsShort;

    public void ShopbuyRequest()
    {
        if (curSelectShopData is not { } row) return;
        SceneConstant.UIContainer.Ask<ShopBuyAPI>(request => request.requestFunction(row.id)).Then(() => shopBuyResponse(row));
        UiSound.Play("_10_Trade");
    }

    /// <summary>Real money. A player who is asked for the birth date taps the product again afterwards.</summary>
    public void CoinBuy()
    {
        if (curSelectShopData is not { } row || Ware.Of(row) is not { } ware) return;
        if (DataManage.GetInstance().paymentDegree == BirthDate.NotGivenYet)
            InstantiateController.Open<AgeCheckBox>(PrefabPaths.AGE_CHECK_BOX_PATH);
        else if (IsAllowed(ware))
            Buy();
        else
            this.Ask<InfoNumApi>(AskInSight).Then(BuyIfAllowedByNow);

        // The last reply may have told last month's allowance. Any new one tells the present.
        static void AskInSight(InfoNumApi request)
        {
            request.Request();
            request.needLoadingView = true;
        }

        void BuyIfAllowedByNow()
        {
            if (IsAllowed(ware)) Buy();
            else Offers.Notice(LanguageManager.Get("chaoguokejingoumaixiandu")).Show();
        }

        void Buy() => PaymentManager.Instance.BuyProduct(row.product_identifler);
    }

    public void onBtnBusinessTreatyClick() => CommonWebView.OpenLink(PageLink.Commerce, "shopBusinessTreaty");

    public void onBtnCapitalTreatyClick() => CommonWebView.OpenLink(PageLink.Funds, "shopCapitalTreaty");

    /// <summary>A check that refuses has said why.</summary>
    protected static bool HasRoomFor(Ware ware) => ware.Kind switch
    {
        ShopType.UNIT => ValidateManager.ShopBuyUnitCheck(ware.Price.Cost),
        ShopType.DISC => !ValidateManager.DiscIsFullCheck(ValidateManager.BuyingADisc),
        _ => true,
    };

    protected void InitEventListener() => Listen(EngineEventType.SHOP_NORMAL_COINBUY_BUYFINISH_EVENT, OnSold);

    protected void OnCellTapped(ShopItemScript cell)
    {
        var row = cell._data!;
        if (PriceType.IsRealMoney(row.PriceType)) Sell(row, EngineEventType.SHOP_COINBUY_CLICK_EVENT, CoinBuyClickHandle);
        else Sell(row, EngineEventType.SHOP_ITEM_CLICK_EVENT, itemClickHandle);
    }

    protected void Sell(MShop tapped, string eventType, Action<MShop, Ware> handle) => Decide(tapped, eventType, row =>
    {
        if (Ware.Of(row) is not { } ware) return;
        curSelectShopData = row;
        handle(row, ware);
    });

    /// <summary>The limits have changed.</summary>
    protected abstract void OnSold();

    protected virtual void GoToCrystals() { }

    private static bool IsAllowed(Ware ware) =>
        DataManage.GetInstance().paymentDegree is var left && (left == BirthDate.NoLimit || left >= ware.Price.Amount);

    private static string? WhyUseless(Ware ware) => ware.Kind switch
    {
        ShopType.ITEM when MasterDataManage.GetMasterData<MItem>(ware.MasterId) is { type: UnitRoomItem }
            && ValidateManager.UnitGridIsMax() => LanguageManager.Get("unitgriddadaoshangxian"),
        ShopType.MISSION_EN when Money.Stamina.Owned >= Money.Stamina.Cap =>
            LanguageManager.Get("npctilichaoguoshangxianbunenggoumai"),
        ShopType.ARENA_EN when Money.ArenaTickets.Owned >= Money.ArenaTickets.Cap =>
            LanguageManager.Get("areanengliangchaoguoshangxianbunenggoumai"),
        _ => null,
    };

    private static void Confirm(MShop row, Ware ware, Action buy)
    {
        var box = Offers.Question("shopBuySure", buy);
        box.msg = ware.Price.Named(row.priceString.In(Palette.Signal)) + box.msg;
        (box.inset, box.changes) = (WareCard.Inset(ware), ware.Changes);
        box.Show();
    }

    private void itemClickHandle(MShop row, Ware ware)
    {
        if (!checkIsMoneyEnough(row.PriceType, ware.Price.Amount)) TellLack(ware.Price);
        else if (row.is_package == 1) OpenPackage(row);
        else if (WhyUseless(ware) is { } reason) Offers.Notice(reason.In(Palette.Danger)).Show();
        else if (HasRoomFor(ware)) Confirm(row, ware, ShopbuyRequest);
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
            Sell(row, EngineEventType.SHOP_PACKAGE_COINBUY_CLICK_EVENT, PackageCoinBuyClickHandle);
        else Sell(row, EngineEventType.SHOP_ITEMBUY_CLICK_EVENT, ItemBuyClickHandle);
    }

    private void ItemBuyClickHandle(MShop row, Ware ware) => Confirm(row, ware, ShopbuyRequest);

    private void PackageCoinBuyClickHandle(MShop row, Ware ware) => Confirm(row, ware, CoinBuy);

    // Crystals would not help somebody who lacks gold.
    private void TellLack(Price price)
    {
        var box = price.Money == Money.Gold
            ? Offers.Notice(LanguageManager.Get(ApiInfoCode.TooLittleGold))
            : Offers.TooDear(price.Amount, GoToCrystals);
        if (price is { IsShort: true, Money: { } money }) box.changes = [Change.Paying(money, price.Amount)];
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
