namespace Yorunami.Client;

/// <summary>The list of all discs that the player owns.</summary>
public sealed partial class DiskPackControl : Component
{
    [Wired] public Text TextItemNumber = null!;
    [Wired] public ScrollArea ItemsList = null!;
    [Wired] public GridLayout vGroup = null!;
    [Wired] public ToggleGroup togGroup = null!;
    [Wired] public SceneObject emptyNote = null!;
    [Wired] public SheetAhead sleevesAhead = null!;

    private DiskSortType order;

    /// <summary>Reports the disc that was selected, or null when none is selected any more.</summary>
    public Signal<DiscData?> Selected { get; } = new();

    public RowList<DiscData, DiskPackItemsControl> Icons => field ??= new(vGroup.Owner, MakeIcon, disc => disc.discId, Fill);

    public List<DiskPackItemsControl> listDiskItem => [.. Icons.Shown];

    public int maxNum { get; private set; } = 100;

    private static List<DiscData> Discs => DataManage.GetInstance().discList;

    /// <summary>Whether the pack shows exactly these discs, and for each disc the unit and the slot in which it is now.</summary>
    public bool Shows(List<DiscData> discs) =>
        Icons.Entries.Select(WearingOf).ToHashSet().SetEquals(discs.Select(WearingOf));

    public void initDiskPack()
    {
        // A disc that a faulty reply lists twice is shown only once.
        var discs = Discs.DistinctBy(disc => disc.discId);
        Icons.Show(DiscOrders.Sorted(discs, order));
        setTextDiskNumber();

        // setSaleState keeps the mode here, but lets go of all discs that are picked for sale.
        setSaleState(IsInShop);

        // All sleeves are in one picture. So loading the first disc's sleeve loads them all.
        if (Discs is [{ mDisc: { } disc }, ..]) UIIconFactory.GetDiscSleeve(disc, sleevesAhead);
    }

    public void sortDisc(DiskSortType newOrder)
    {
        order = newOrder;
        List<DiscData> picked = [.. listSale];
        initDiskPack();
        PickAgain(picked);
        updateSaleDiscIndex();
    }

    public void updateDisk(DiscData disc)
    {
        List<DiscData> listed = [.. Icons.Entries];
        var index = listed.FindIndex(each => each.discId == disc.discId);
        if (index < 0) listed.Add(disc);
        else listed[index] = disc;
        Icons.Show(listed);
        setTextDiskNumber();
    }

    public void removeDiskItem(int discId)
    {
        listSale.RemoveAll(disc => disc.discId == discId);
        Icons.Show(Icons.Entries.Where(disc => disc.discId != discId));
        updateSaleDiscIndex();
        setTextDiskNumber();
    }

    public void cancelSelect() => togGroup.SwitchAllOff();

    public void ClearAll()
    {
        listSale.Clear();
        Icons.Show([]);
        updateSaleDiscIndex();
    }

    public void ScrollToTop() => ItemsList.ScrollToTop();

    private static (int, int, int) WearingOf(DiscData disc) => (disc.discId, disc.equipedUnitId, disc.slotPosition);

    private DiskPackItemsControl MakeIcon(SceneObject parent)
    {
        var icon = ResoucesManage.LoadPrefab<DiskPackItemsControl>(PrefabPaths.DISK_ITEM_PATH, parent)!;
        icon.toggle.Group = togGroup;
        icon.Tapped.Add(OnDiscClick);
        icon.Selected.Add(OnSelected);
        return icon;
    }

    private void OnSelected(DiskPackItemsControl icon)
    {
        if (icon.toggle.IsOn) Selected.Invoke(icon.diskData);
        else if (togGroup.Chosen == null) Selected.Invoke(null);
    }

    private void Fill(DiskPackItemsControl icon, DiscData disc)
    {
        // The sleeve takes over a new look only when the face is activated. So the face is deactivated here, and activated again
        // below.
        var changesLook = icon.diskData?.discId != disc.discId || icon.sleeve!.IsOn != IsInShop;
        if (changesLook) icon.face.SetActive(false);
        icon.sleeve!.IsOn = IsInShop;
        icon.Transform.Size = vGroup.CellSize;
        icon.setInfo(disc, isShowEquip: true);
        icon.power?.Show(DiskControl.instance?.Unit, disc.mDisc);
        icon.setGray(IsInShop && disc.IsWorn);
        icon.showSaleSelect(listSale.IndexOf(disc) + 1);
        icon.toggle.SetSilently(disc.discId == DiskControl.instance?._curSelectPackDiskID);
        icon.face.SetActive(true);
    }

    private void setTextDiskNumber()
    {
        maxNum = DataManage.Parameters.discGridBaseNum;
        TextItemNumber.Value = $"{Discs.Count}".In(Discs.Count < maxNum ? Palette.GoldLight : Palette.Alert) + $" / {maxNum}";
        emptyNote.SetActive(Discs.Count == 0);
    }
}
