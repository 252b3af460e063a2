namespace Yorunami.Client;

/// <summary>The shop's screen. The first tab is the time sale, and the others are those of the shop's table.</summary>
public sealed class ShopPanelScript : ShopView, ITabbedView
{
    public const int FestivalTab = 999;
    public const int CrystalButtonPosition = 1;

    // A tab has a number in the shop's table, where the time sale counts as −1. It also has an index: 0 for the time sale, and
    // from 1 for the table's tabs. Its position in the row of buttons can be lower, since the festival's tab may have no button.
    private const int TimeSale = -1;

    // The shop's own sound, which has this name in the sound table.
    private const string OpeningSound = "-";

    [Wired] public Shelf gridScroll = null!;
    [Wired] public TabButton btnDiscount = null!;
    [Wired] public DiscountShopScript discountShopScript = null!;
    [Wired] public DropEventPanel dropEventPanel = null!;

    /// <summary>The scenery and the shelf of all tabs except the time sale, which has its own.</summary>
    [Wired] public SceneObject store = null!;

    [Wired] public Clerk clerk = null!, crystalClerk = null!;

    /// <summary>The tab with which the shop opens: its number in the shop's table, or −1 for the time sale.</summary>
    public int InitTab = TimeSale;

    // The entries of the shop's table, grouped by their tabs.
    private List<List<MShop>> shopItemClass = [];

    public List<TabButton> btnList { get; } = [];

    public List<ShopItemScript> shopItemLists { get; private set; } = [];

    /// <summary>The index of the selected tab, or −1 before the first one is selected.</summary>
    public int selectIndex { get; private set; } = -1;

    private static MShopTabManager Tabs => MShopTabManager.GetInstance();

    public void StartOnTab(int tab) => InitTab = tab;

    public override void Open()
    {
        base.Open();
        var marks = MyPageManager.GetInstance();
        btnDiscount.isNew = marks.discountShopIsNew;
        marks.shopIsNew = false;
        marks.discountShopIsNew = false;
        UiSound.Play(OpeningSound);
        TutorialViewController.Inst.DoGuide(TutorialViewController.GuidePageType.shop);
    }

    /// <summary>Opens a tab as if the player had tapped its button.</summary>
    /// <param name="position">The button's place from the left. The first one has 0.</param>
    public void ChangeTable(int position) => btn_1_clickhandle(btnList.ElementAtOrDefault(position));

    /// <summary>Called when the player taps the button of a tab.</summary>
    public void btn_1_clickhandle(TabButton? button)
    {
        if (button == null)
        {
            Log.Warning("没有对应的商店Tab");
            return;
        }

        if (button.index != selectIndex)
        {
            // The player has seen the tab that was open, so it isn't new any more.
            var before = btnList.Find(each => each.index == selectIndex);
            if (before != null) before.isNew = false;
            buttonSelect(button.index);
            createShopItemList(dropIn: true);
        }

        PlayChoiceSound();
    }

    protected override void OnAwake()
    {
        isHideParentPanel = true;
        Bind(btnDiscount);
        base.OnAwake();
    }

    protected override void OnOpening()
    {
        InitEventListener();
        shopItemClass = Tabs.GetShopDataList();
        selectIndex = -1;
        createTabList();

        // The time sale begins anew when it is switched on. It may still be on from the last time that the shop was open.
        discountShopScript.Owner.SetActive(false);

        // A banner may lead to a tab without a button, such as the festival's after its end. The shop then opens with crystals.
        var position = btnList.FindIndex(button => TabNumberOf(button.index) == InitTab);
        InitTab = TimeSale;
        ChangeTable(position < 0 ? CrystalButtonPosition : position);
    }

    protected override void OnSold()
    {
        createShopItemList(dropIn: false);
        clerk.Thank();
        crystalClerk.Thank();
    }

    protected override void GoToCrystals() => ChangeTable(CrystalButtonPosition);

    private int TabNumberOf(int tabIndex) =>
        tabIndex < 1 ? TimeSale : Tabs.GetShopTableType(shopItemClass[tabIndex - 1]);

    private void Bind(TabButton button) => button.Get<Button>()!.Clicked.Add(() => btn_1_clickhandle(button));

    private void createTabList()
    {
        foreach (var old in btnList.Skip(1)) old.Owner.DestroyNow();
        btnList.Clear();
        btnList.Add(btnDiscount);
        foreach (var (place, rows) in shopItemClass.Index())
        {
            var tab = Tabs.GetShopTableType(rows);

            // While nothing is on sale for festival coins, their tab has no button.
            if (tab == FestivalTab && Tabs.GetShopIsLimit(rows)) continue;

            var button = ResoucesManage.LoadPrefab<TabButton>(PrefabPaths.SHOP_TAB_PATH, btnDiscount.Owner.Parent)!;
            button.index = place + 1;

            // The festival's tab is marked as new at each opening of the shop, until the player has looked at it.
            button.isNew = tab == FestivalTab;
            button.Owner.Name = $"tab_{tab}";
            button.Get<GameButton>()!.Text = rows[0].tab_name;
            Bind(button);
            btnList.Add(button);
        }
    }

    private void buttonSelect(int tabIndex)
    {
        selectIndex = tabIndex;
        foreach (var button in btnList)
        {
            var isOn = button.index == tabIndex;
            var highlight = button.Owner.Children[0];
            var label = button.Owner.Children[1].Get<Text>()!;
            highlight.SetActive(isOn);
            label.Color = isOn ? Palette.White : Palette.InkMinor;
        }
    }

    private void createShopItemList(bool dropIn)
    {
        var tab = TabNumberOf(selectIndex);
        discountShopScript.Owner.SetActive(tab == TimeSale);
        store.SetActive(tab != TimeSale);
        if (tab == TimeSale) return;

        clerk.Owner.SetActive(tab != CrystalTab);
        crystalClerk.Owner.SetActive(tab == CrystalTab);

        var isFestival = tab == FestivalTab;
        dropEventPanel.Owner.SetActive(isFestival);
        if (isFestival) dropEventPanel.Refresh();

        var template = isFestival ? PrefabPaths.DROP_EVENT_SHOP_ITEM_PATH : PrefabPaths.SHOP_ITEM_PANEL_PATH;
        shopItemLists = gridScroll.Fill<ShopItemScript, MShop>(
            template, shopItemClass[selectIndex - 1], (cell, row) => cell.setData(row), dropIn);
        Action<ShopItemScript> onTapped = isFestival ? OnFestivalCellTapped : OnCellTapped;
        shopItemLists.ForEach(cell => cell.Tapped.Add(onTapped));
    }

    private void OnFestivalCellTapped(ShopItemScript cell) =>
        HandleTap(cell._data!, EngineEventType.SHOP_DROP_EVENT_SHOP_ITEM_CLICK_EVENT, dropEventItemClickHandle);

    private void dropEventItemClickHandle(MShop row, Ware ware)
    {
        if (!EnsureRoomFor(ware)) return;
        InstantiateController.Open<DropEventShopBuyPanel>(PrefabPaths.DROP_EVENT_SHOP_BUY_PANEL_PATH, panel =>
        {
            panel.SetData(row);
            panel.EnterBuyCallBacl = ShopbuyRequest;
        });
    }
}
