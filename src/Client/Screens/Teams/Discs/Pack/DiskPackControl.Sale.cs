namespace Yorunami.Client;

// The sale mode: the discs stand in their sleeves on the shelves of a shop. The player picks up to ten of them and sells them
// together.
public sealed partial class DiskPackControl
{
    private const int LowestRarityToConfirm = 3;

    [Wired] public SaleBar DiskSaleArea = null!;
    [Wired] public Image shelves = null!;

    /// <summary>The objects that have another place in the shop.</summary>
    [Wired] public List<SecondPlace> movers = [];

    public Vector2 shopCell, shopSpacing;
    public Margins shopPadding;
    private (Vector2 Cell, Vector2 Spacing, Margins Padding) gridOutsideShop;

    /// <summary>The discs that are picked for sale, in the order of picking.</summary>
    public List<DiscData> listSale { get; } = [];

    public string saleDiscIDs => string.Join(',', getSaleIds(listSale));

    private bool IsInShop => DiskSaleArea.Owner.ActiveSelf;

    private List<MDisc> PickedRecords => [.. listSale.Select(disc => disc.mDisc).OfType<MDisc>()];

    public static List<int> getSaleIds(List<DiscData> discs) => discs.ConvertAll(disc => disc.discId);

    public void setSaleState(bool state)
    {
        listSale.Clear();
        if (state != IsInShop) Reshape(state);
        updateSaleDiscIndex();
    }

    public bool hasRarityDisc() => PickedRecords.Exists(disc => disc.rarity >= LowestRarityToConfirm);

    protected override void OnCreated() => gridOutsideShop = (vGroup.CellSize, vGroup.Spacing, vGroup.Padding);

    private void Reshape(bool inShop)
    {
        var scrolled = Math.Clamp(ItemsList.Value.Y, 0, 1);
        DiskSaleArea.Owner.SetActive(inShop);
        shelves.Enabled = inShop;
        movers.ForEach(mover => mover.IsTaken = inShop);
        (vGroup.CellSize, vGroup.Spacing, vGroup.Padding) = inShop ? (shopCell, shopSpacing, shopPadding) : gridOutsideShop;

        // The list may have another height now, which its content has to fill.
        vGroup.Owner.Get<LayoutHint>()!.MinHeight = ItemsList.Transform.Height;
        ItemsList.ScrollTo(Axis.Vertical, scrolled);
        Icons.Refresh();
    }

    private void PickAgain(List<DiscData> picked)
    {
        listSale.Clear();
        foreach (var id in getSaleIds(picked))
        {
            var disc = Icons.Entries.FirstOrDefault(entry => entry.discId == id);
            if (disc is { IsWorn: false }) listSale.Add(disc);
        }
    }

    private void OnDiscClick(DiskPackItemsControl icon)
    {
        if (IsInShop) Pick(icon.diskData!);
        EngineEventManager.Post(EngineEventType.DISC_ITEM_CLICK_EVENT, icon);
    }

    private void Pick(DiscData disc)
    {
        var wasPicked = listSale.Remove(disc);
        if (!wasPicked)
        {
            if (listSale.Count < DiscRules.MostSoldAtOnce) listSale.Add(disc);
            else Toast.Show(LanguageManager.Get("discSaleLimit", DiscRules.MostSoldAtOnce));
        }
        updateSaleDiscIndex();
    }

    private void updateSaleDiscIndex()
    {
        // A picked disc shows its number in the order of picking. With 0 it shows none.
        foreach (var icon in Icons.AllWithSpares) icon.showSaleSelect(listSale.IndexOf(icon.diskData!) + 1);
        DiskSaleArea.Show(PickedRecords);
    }

    private void OnSaleDiscClick()
    {
        if (listSale.Count == 0) return;
        var ids = saleDiscIDs;
        if (hasRarityDisc())
        {
            var price = PickedRecords.Sum(disc => disc.sellPrice);
            DiscSale.Question("yousanxingdiscshifouyaochushou", price, sendSaleApi).Show();
        }
        else
        {
            sendSaleApi();
        }

        DiscSale.PlaySound();

        void sendSaleApi() => DiscApi.Begin<DiskMultipleSaleApi>(request => request.Request(ids));
    }
}
