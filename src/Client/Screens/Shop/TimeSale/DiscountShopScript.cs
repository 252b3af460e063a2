namespace Yorunami.Client;

/// <summary>
/// The time sale, which is the shop's first tab. Its offers change after some hours or, if the player pays for that, at once.
/// </summary>
public sealed class DiscountShopScript : Component
{
    private const int MostOffers = 10;
    private const int UrgentSeconds = 60;
    private const double FirstRetrySeconds = 4, LongestRetrySeconds = 120;

    [Wired] public Shelf scrollRect = null!;
    [Wired] public Text timeText = null!;
    [Wired] public PriceTag refreshBtn = null!;
    [Wired] public Clerk clerk = null!;

    // These two aren't part of the time sale's own template. The shop's template sets them.
    public ShopPanelScript shopPanel = null!;
    public DealPanel DetailedPanel = null!;

    private DiscountShopRefreshApi? lastRefresh;
    private double askAgainAt;
    private double retrySeconds = FirstRetrySeconds;
    private long shownRefreshTime;

    /// <summary>The seconds until new offers are due.</summary>
    public int restOfTime { get; private set; } = -1;

    public MDiscontShop? curSelectShopData { get; private set; }

    public List<ShopItemScript> shopItemLists { get; private set; } = [];

    private static DiscountShopData Lineup => DataManage.GetInstance().discountShopData;
    private static int RefreshCrystals => DataManage.Parameters.discountShopRefreshCost;

    public void itemClickHandle(MDiscontShop offer) => Purpose.Pursue(CheckOfPresentOffers(), () =>
    {
        curSelectShopData = offer;
        var ware = Ware.Of(offer);
        if (ware.Kind == ShopType.UNIT && !ValidateManager.ShopBuyUnitCheck(ware.Price.Cost)) return;

        // This only tells the player that there is no room for another disc, and offers no way to make some.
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

    /// <summary>Asks the player whether to pay for new offers at once.</summary>
    public void btnClickHandle() => Purpose.Pursue(CheckOfPresentOffers(), () =>
    {
        if (ValidateManager.CoinIsEnough(RefreshCrystals)) shopCostRefreshSure();
        else Offers.TooDear(RefreshCrystals, () => shopPanel.ChangeTable(ShopPanelScript.CrystalButtonPosition)).Show();
    });

    protected override void OnStarted()
    {
        DetailedPanel.Accepted.Add(buyBtnClickHandle);
        DetailedPanel.Declined.Add(cancelBtnClickHandle);
    }

    protected override void OnEnabled()
    {
        createShopItemList();

        // Otherwise the price and the time would be shown only one frame later.
        OnFrame();
    }

    protected override void OnDisabled() => DetailedPanel.Owner.SetActive(false);

    protected override void OnFrame()
    {
        if (shownRefreshTime != Lineup.lastRefreshTime) createShopItemList();
        refreshBtn.Show(RefreshCrystals, () => Money.Crystals.Owned);
        checkRefresh();
    }

    // A reply with offers can mark the shop's entrance as new. But the player sees these offers here at once.
    private static void MarkOffersSeen() => MyPageManager.GetInstance().discountShopIsNew = false;

    private void createShopItemList()
    {
        // The dialog may be open for an earlier offer, which can't be bought any more.
        DetailedPanel.Owner.SetActive(false);
        shownRefreshTime = Lineup.lastRefreshTime;
        var offers = Math.Min(Lineup.listItemId?.Count ?? 0, MostOffers);
        shopItemLists = scrollRect.Fill<ShopItemScript, int>(
            PrefabPaths.DISCOUNT_SHOP_ITEM_PATH, Enumerable.Range(0, offers),
            (cell, position) => cell.setData(position), dropIn: true);
        shopItemLists.ForEach(cell => cell.Tapped.Add(OnCellTapped));
    }

    private void OnCellTapped(ShopItemScript cell)
    {
        itemClickHandle(cell._discountShopData!);
        EngineEventManager.Post(EngineEventType.DISCONT_SHOP_ITEM_CLICK_EVENT, cell._discountShopData);
    }

    private void checkRefresh()
    {
        // The server gives new offers one second before the time of the old ones is over. So the clock ends then, too.
        var age = GlobalManager.GetInstance().NowTotalSeconds - Lineup.lastRefreshTime / 1000;
        var hours = DataManage.Parameters.discountShopMinReFreshTime;
        var rest = (int)Math.Max(hours * 3600L - age - 1, 0);
        if (rest != restOfTime) updateResttime(rest);
        if (rest > 0)
        {
            retrySeconds = FirstRetrySeconds;
            return;
        }

        var isAsking = lastRefresh is { IsDone: false };
        if (!isAsking && Clock.UnscaledTime >= askAgainAt) refreshRequest();
    }

    private void updateResttime(int rest)
    {
        restOfTime = rest;
        timeText.Value = GameUtilTool.GetTimebySecoundToTime(rest, exSecound: true);
        timeText.Color = rest < UrgentSeconds ? Palette.Alert : Palette.White;
    }

    private void refreshRequest()
    {
        askAgainAt = Clock.UnscaledTime + retrySeconds;
        retrySeconds = Math.Min(retrySeconds * 2, LongestRetrySeconds);
        lastRefresh = SceneConstant.UIContainer.Ask<DiscountShopRefreshApi>(request => request.Request())
            .Then(MarkOffersSeen);
    }

    // Makes a check for a Purpose. It returns whether the offers that the player sees now are still sold. If not, it also tells
    // the player.
    private Func<bool> CheckOfPresentOffers()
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
        var box = Offers.Priced("shiyongshuijinshuxin", RefreshCrystals, castRefreshRequest);
        box.msg = LanguageManager.Get("shuijin") + $"{RefreshCrystals}".In(Palette.Signal) + box.msg;
        box.Show();
    }

    // The refresh for which the player pays.
    private static void castRefreshRequest() => SceneConstant.UIContainer
        .Ask<DiscountShopCostRefreshApi>(request => request.Request()).Then(MarkOffersSeen);

    private void ShopbuyRequest()
    {
        if (curSelectShopData is not { } offer) return;
        SceneConstant.UIContainer.Ask<DIscountShopBuyApi>(request => request.Request(offer.id)).Then(shopBuyResponse);
        UiSound.Play("_10_Trade");
    }

    private void shopBuyResponse()
    {
        MarkOffersSeen();
        if (!IsGone) ItemBuySucces();
    }

    private void ItemBuySucces()
    {
        var bought = Lineup.listBoughtId ?? [];
        foreach (var cell in shopItemLists) cell.isSaled = cell._discountShopData is { } offer && bought.Contains(offer.id);
        clerk.Thank();
    }
}
