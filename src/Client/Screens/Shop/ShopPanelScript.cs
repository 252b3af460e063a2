namespace Yorunami.Client;

/// <summary>The shop: the time sale, and a tab for each tab number of the shop table.</summary>
public sealed class ShopPanelScript : ShopView, ITabbedView
{
    public const int FestivalTab = 999;

    private const int TimeSale = -1;

    [Wired] public Shelf gridScroll = null!;
    [Wired] public TabButton btnDiscount = null!;
    [Wired] public DiscountShopScript discountShopScript = null!;
    [Wired] public DropEventPanel dropEventPanel = null!;

    /// <summary>The room of all tabs but the time sale.</summary>
    [Wired] public SceneObject store = null!;

    [Wired] public Clerk clerk = null!, crystalClerk = null!;

    /// <summary>The tab number of the table to begin with.</summary>
    public int InitTab = TimeSale;

    private List<List<MShop>> shopItemClass = [];

    /// <summary>In display order. A button's index is its group's place plus 1, also where a group has no button.</summary>
    public List<TabButton> btnList { get; } = [];

    public List<ShopItemScript> shopItemLists { get; private set; } = [];

    /// <summary>The index of the selected button.</summary>
    public int selectIndex { get; private set; } = -1;

    private static MShopTabManager Tabs => MShopTabManager.GetInstance();

    public void StartOnTab(int tab) => InitTab = tab;

    public override void Open()
    {
        base.Open();
        var marks = MyPageManager.GetInstance();
        btnDiscount.isNew = marks.discountShopIsNew;
        (marks.shopIsNew, marks.discountShopIsNew) = (false, false);
        UiSound.Play("-");
        TutorialViewController.Inst.DoGuide(TutorialViewController.GuidePageType.shop, fonce: false);
    }

    /// <param name="position">In <see cref="btnList"/>.</param>
    public void ChangeTable(int position) => btn_1_clickhandle(btnList.ElementAtOrDefault(position));

    public void btn_1_clickhandle(TabButton? button)
    {
        if (button == null)
        {
            Log.Warning("没有对应的商店Tab");
            return;
        }

        if (button.index != selectIndex)
        {
            // Whoever leaves a tab has seen it.
            if (btnList.Find(each => each.index == selectIndex) is { } left) left.isNew = false;
            buttonSelect(button.index);
            createShopItemList(isNew: true);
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
        (shopItemClass, selectIndex) = (Tabs.GetShopDataList(), -1);
        createTabList();

        // A shop that is opened again at once is the same object, and its time sale must begin anew.
        discountShopScript.Owner.SetActive(false);
        var asked = btnList.FindIndex(button => TabNumberOf(button.index) == InitTab);
        InitTab = TimeSale;
        ChangeTable(asked < 0 ? 1 : asked);
    }

    protected override void OnSold()
    {
        createShopItemList(isNew: false);
        clerk.Thank();
        crystalClerk.Thank();
    }

    protected override void GoToCrystals() => ChangeTable(1);

    private int TabNumberOf(int buttonIndex) =>
        buttonIndex < 1 ? TimeSale : Tabs.GetShopTableType(shopItemClass[buttonIndex - 1]);

    private void Bind(TabButton button) => button.Get<Button>()!.Clicked.Add(() => btn_1_clickhandle(button));

    private void createTabList()
    {
        foreach (var old in btnList.Skip(1)) old.Owner.DestroyNow();
        btnList.Clear();
        btnList.Add(btnDiscount);
        foreach (var (place, rows) in shopItemClass.Index())
        {
            var tab = Tabs.GetShopTableType(rows);
            if (tab == FestivalTab && Tabs.GetShopIsLimit(rows)) continue;
            var button = ResoucesManage.LoadPrefab<TabButton>(PrefabPaths.SHOP_TAB_PATH, btnDiscount.Owner.Parent)!;
            (button.index, button.isNew, button.Owner.Name) = (place + 1, tab == FestivalTab, $"tab_{tab}");
            button.Get<GameButton>()!.Text = rows[0].tab_name;
            Bind(button);
            btnList.Add(button);
        }
    }

    private void buttonSelect(int buttonIndex)
    {
        selectIndex = buttonIndex;
        foreach (var button in btnList)
        {
            var isOn = button.index == buttonIndex;
            button.Owner.Children[0].SetActive(isOn);
            button.Owner.Children[1].Get<Text>()!.Color = isOn ? Palette.White : Palette.InkMinor;
        }
    }

    private void createShopItemList(bool isNew)
    {
        var tab = TabNumberOf(selectIndex);
        discountShopScript.Owner.SetActive(tab == TimeSale);
        store.SetActive(tab != TimeSale);
        if (tab == TimeSale) return;
        clerk.Owner.SetActive(tab != CrystalTab);
        crystalClerk.Owner.SetActive(tab == CrystalTab);
        dropEventPanel.Owner.SetActive(tab == FestivalTab);
        if (tab == FestivalTab) dropEventPanel.Refresh();
        var template = tab == FestivalTab ? PrefabPaths.DROP_EVENT_SHOP_ITEM_PATH : PrefabPaths.SHOP_ITEM_PANEL_PATH;
        shopItemLists = gridScroll.Fill<ShopItemScript, MShop>(
            template, shopItemClass[selectIndex - 1], (cell, row) => cell.setData(row), isNew);
        shopItemLists.ForEach(cell => cell.Tapped.Add(tab == FestivalTab ? OnFestivalCellTapped : OnCellTapped));
    }

    private void OnFestivalCellTapped(ShopItemScript cell) =>
        Sell(cell._data!, EngineEventType.SHOP_DROP_EVENT_SHOP_ITEM_CLICK_EVENT, dropEventItemClickHandle);

    private void dropEventItemClickHandle(MShop row, Ware ware)
    {
        if (!HasRoomFor(ware)) return;
        InstantiateController.Open<DropEventShopBuyPanel>(PrefabPaths.DROP_EVENT_SHOP_BUY_PANEL_PATH, panel =>
        {
            panel.SetData(row);
            panel.EnterBuyCallBacl = ShopbuyRequest;
        });
    }
}
