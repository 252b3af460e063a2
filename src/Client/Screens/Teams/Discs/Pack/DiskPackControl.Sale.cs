namespace Yorunami.Client;

// The sale mode: the discs stand in their sleeves on the shelves of a shop, and up to ten of the stock are picked and sold.
public sealed partial class DiskPackControl
{
    private const int RarityThatAsks = 3;

    [Wired] public SaleBar DiskSaleArea = null!;
    [Wired] public Image shelves = null!;

    /// <summary>What has another place in the shop.</summary>
    [Wired] public List<SecondPlace> movers = [];

    public Vector2 shopCell, shopSpacing;
    public Margins shopPadding;

    private (Vector2 Cell, Vector2 Spacing, Margins Padding) plainGrid;

    /// <summary>In the order of picking.</summary>
    public List<DiscData> listSale { get; } = [];

    public string saleDiscIDs => string.Join(',', getSaleIds(listSale));

    private bool IsInShop => DiskSaleArea.Owner.ActiveSelf;

    private List<MDisc> Picked => [.. listSale.Select(disc => disc.mDisc).OfType<MDisc>()];

    public static List<int> getSaleIds(List<DiscData> discs) => discs.ConvertAll(disc => disc.discId);

    /// <summary>Either way nothing is picked afterwards.</summary>
    public void setSaleState(bool state)
    {
        listSale.Clear();
        if (state != IsInShop) Reshape(state);
        updateSaleDiscIndex();
    }

    public bool hasRarityDisc() => Picked.Exists(disc => disc.rarity >= RarityThatAsks);

    protected override void OnCreated() => plainGrid = (vGroup.CellSize, vGroup.Spacing, vGroup.Padding);

    private void Reshape(bool inShop)
    {
        var scrolled = Math.Clamp(ItemsList.Value.Y, 0, 1);
        DiskSaleArea.Owner.SetActive(shelves.Enabled = inShop);
        movers.ForEach(mover => mover.IsTaken = inShop);
        (vGroup.CellSize, vGroup.Spacing, vGroup.Padding) = inShop ? (shopCell, shopSpacing, shopPadding) : plainGrid;
        vGroup.Owner.Get<LayoutHint>()!.MinHeight = ItemsList.Transform.Height;
        ItemsList.ScrollTo(Axis.Vertical, scrolled);
        Icons.Refresh();
    }

    private void getNewListSale(List<DiscData> picked)
    {
        listSale.Clear();
        listSale.AddRange(getSaleIds(picked)
            .Select(id => Icons.Entries.FirstOrDefault(disc => disc.discId == id)).OfType<DiscData>().Where(disc => !disc.IsWorn));
    }

    private void OnDiscClick(DiskPackItemsControl icon)
    {
        if (IsInShop) Pick(icon.diskData!);
        EngineEventManager.Post(EngineEventType.DISC_ITEM_CLICK_EVENT, icon);
    }

    private void Pick(DiscData disc)
    {
        if (!listSale.Remove(disc))
        {
            if (listSale.Count < DiscRules.MostSoldAtOnce) listSale.Add(disc);
            else Toast.Show(LanguageManager.Get("discSaleLimit", DiscRules.MostSoldAtOnce));
        }
        updateSaleDiscIndex();
    }

    private void updateSaleDiscIndex()
    {
        foreach (var icon in Icons.All) icon.showSaleSelect(listSale.IndexOf(icon.diskData!) + 1);
        DiskSaleArea.Show(Picked);
    }

    private void OnSaleDiscClick()
    {
        if (listSale.Count == 0) return;
        var ids = saleDiscIDs;
        if (!hasRarityDisc()) sendSaleApi();
        else DiscSale.Question("yousanxingdiscshifouyaochushou", Picked.Sum(disc => disc.sellPrice), sendSaleApi).Show();
        DiscSale.Ring();

        void sendSaleApi() => DiscApi.Begin<DiskMultipleSaleApi>(request => request.Request(ids));
    }
}
