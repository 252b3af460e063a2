namespace Yorunami.Client;

/// <summary>The time sale, the shop's first tab: a line-up that changes when its hours are up, or for crystals.</summary>
public sealed class DiscountShopScript : Component
{
    private const int MostOffers = 10, UrgentSeconds = 60;
    private const double FirstPatience = 4, LongestPatience = 120;

    public ShopPanelScript shopPanel = null!;
    [Wired] public Shelf scrollRect = null!;
    [Wired] public Text timeText = null!;
    [Wired] public PriceTag refreshBtn = null!;
    public DealPanel DetailedPanel = null!;
    [Wired] public Clerk clerk = null!;

    private DiscountShopRefreshApi? refreshing;
    private double nextRefreshAsked, patience = FirstPatience;
    private long shownLineup;

    /// <summary>Seconds until the next line-up is due.</summary>
    public int restOfTime { get; private set; } = -1;

    public MDiscontShop? curSelectShopData { get; private set; }
    public List<ShopItemScript> shopItemLists { get; private set; } = [];

    private static DiscountShopData Lineup => DataManage.GetInstance().discountShopData;
    private static int RefreshCost => DataManage.Parameters.discountShopRefreshCost;

    public void itemClickHandle(MDiscontShop offer) => Purpose.Pursue(PresentLineup(), () =>
    {
        curSelectShopData = offer;
        var ware = Ware.Of(offer);
        if (ware.Kind == ShopType.UNIT && !ValidateManager.ShopBuyUnitCheck(ware.Price.Cost)) return;
        if (ware.Kind == ShopType.DISC && ValidateManager.DiscIsFullCheck(ValidateManager.AnythingElse)) return;
        DetailedPanel.Show(ware, ShopItemScript.checkIsMoneyEnough(offer.price_type, offer.price));
    });

    public void buyBtnClickHandle()
    {
        ShopbuyRequest();
        DetailedPanel.Owner.SetActive(false);
    }

    public void cancelBtnClickHandle()
    {
        DetailedPanel.Owner.SetActive(false);
        UiSound.Cancel();
    }

    /// <summary>The button for new goods at once.</summary>
    public void btnClickHandle() => Purpose.Pursue(PresentLineup(), () =>
    {
        if (ValidateManager.CoinIsEnough(RefreshCost)) shopCostRefreshSure();
        else Offers.TooDear(RefreshCost, () => shopPanel.ChangeTable(1)).Show();
    });

    protected override void OnStarted()
    {
        DetailedPanel.Accepted.Add(buyBtnClickHandle);
        DetailedPanel.Declined.Add(cancelBtnClickHandle);
    }

    protected override void OnEnabled()
    {
        createShopItemList();
        OnFrame();
    }

    protected override void OnDisabled() => DetailedPanel.Owner.SetActive(false);

    protected override void OnFrame()
    {
        if (shownLineup != Lineup.lastRefreshTime) createShopItemList();
        refreshBtn.Show(RefreshCost, () => Money.Crystals.Owned);
        checkRefresh();
    }

    private static void updatePlayerInformation() => MyPageManager.GetInstance().discountShopIsNew = false;

    // An offer of the last line-up can no longer be bought.
    private void createShopItemList()
    {
        DetailedPanel.Owner.SetActive(false);
        shownLineup = Lineup.lastRefreshTime;
        shopItemLists = scrollRect.Fill<ShopItemScript, int>(
            PrefabPaths.DISCOUNT_SHOP_ITEM_PATH, Enumerable.Range(0, Math.Min(Lineup.listItemId?.Count ?? 0, MostOffers)),
            (cell, position) => cell.setData(position), isNew: true);
        shopItemLists.ForEach(cell => cell.Tapped.Add(OnCellTapped));
    }

    private void OnCellTapped(ShopItemScript cell)
    {
        itemClickHandle(cell._discountShopData!);
        EngineEventManager.Post(EngineEventType.DISCONT_SHOP_ITEM_CLICK_EVENT, cell._discountShopData);
    }

    private void checkRefresh()
    {
        var age = GlobalManager.GetInstance().NowTotalSeconds - Lineup.lastRefreshTime / 1000;
        var rest = (int)Math.Max(DataManage.Parameters.discountShopMinReFreshTime * 3600L - age - 1, 0);
        if (rest != restOfTime) updateResttime(rest);
        if (rest > 0) patience = FirstPatience;
        else if (refreshing is not { IsDone: false } && Clock.UnscaledTime >= nextRefreshAsked) refreshRequest();
    }

    private void updateResttime(int rest)
    {
        restOfTime = rest;
        timeText.Value = GameUtilTool.GetTimebySecoundToTime(rest, exSecound: true);
        timeText.Color = rest < UrgentSeconds ? Palette.Alert : Palette.White;
    }

    // A line-up that stays due is asked for ever more rarely.
    private void refreshRequest()
    {
        (nextRefreshAsked, patience) = (Clock.UnscaledTime + patience, Math.Min(patience * 2, LongestPatience));
        refreshing = SceneConstant.UIContainer.Ask<DiscountShopRefreshApi>(request => request.Request())
            .Then(updatePlayerInformation);
    }

    /// <summary>Whether the goods that the player sees now can be had still. It says why not.</summary>
    private Func<bool> PresentLineup()
    {
        var seen = Lineup.lastRefreshTime;
        return () =>
        {
            var isOn = Lineup.lastRefreshTime == seen && restOfTime > 0;
            if (!isOn) RequestBoxes.ShowCode(ApiInfoCode.LineupOver);
            return isOn;
        };
    }

    private void shopCostRefreshSure()
    {
        var box = Offers.Priced("shiyongshuijinshuxin", RefreshCost, castRefreshRequest);
        box.msg = LanguageManager.Get("shuijin") + $"{RefreshCost}".In(Palette.Signal) + box.msg;
        box.Show();
    }

    private static void castRefreshRequest() => SceneConstant.UIContainer
        .Ask<DiscountShopCostRefreshApi>(request => request.Request()).Then(updatePlayerInformation);

    private void ShopbuyRequest()
    {
        if (curSelectShopData is not { } offer) return;
        SceneConstant.UIContainer.Ask<DIscountShopBuyApi>(request => request.Request(offer.id)).Then(shopBuyResponse);
        UiSound.Play("_10_Trade");
    }

    private void shopBuyResponse()
    {
        updatePlayerInformation();
        if (!IsGone) ItemBuySucces();
    }

    private void ItemBuySucces()
    {
        foreach (var cell in shopItemLists)
            cell.isSaled = cell._discountShopData is { } offer && (Lineup.listBoughtId?.Contains(offer.id) ?? false);
        clerk.Thank();
    }
}
