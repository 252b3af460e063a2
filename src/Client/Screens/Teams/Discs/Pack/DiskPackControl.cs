namespace Yorunami.Client;

/// <summary>An icon for every disc that the player owns.</summary>
public sealed partial class DiskPackControl : Component
{
    private const int NewIconsAFrame = 12;

    [Wired] public Text TextItemNumber = null!;
    [Wired] public ScrollArea ItemsList = null!;
    [Wired] public GridLayout vGroup = null!;
    [Wired] public ToggleGroup togGroup = null!;
    [Wired] public SceneObject emptyNote = null!;

    private DiskSortType order;
    private (int First, int End) inSight;
    private bool lacksIcons;

    /// <summary>Tells of the selected disc, or that none is so any more.</summary>
    public Signal<DiscData?> Selected { get; } = new();

    public List<DiskPackItemsControl> listDiskItem { get; } = [];

    public int maxNum { get; private set; } = 100;

    private static List<DiscData> Discs => DataManage.GetInstance().discList;

    private Transform itemAreaRect => vGroup.Transform;

    /// <summary>Whether the icons show just these discs, each in its place on a unit or in the stock.</summary>
    public bool Shows(List<DiscData> discs) =>
        listDiskItem.Select(icon => PlaceOf(icon.diskData!)).ToHashSet().SetEquals(discs.Select(PlaceOf));

    public void initDiskPack()
    {
        LineUpIcons();
        setTextDiskNumber();
        setSaleState(IsInShop);
    }

    /// <summary>The picks stay as they are.</summary>
    public void sortDisc(DiskSortType newOrder)
    {
        order = newOrder;
        var picked = getSaleIds(listSale);
        initDiskPack();
        getNewListSale(picked);
        updateSaleDiscIndex();
    }

    public void updateDisk(DiscData disc)
    {
        if (IconOf(disc.discId) is { } icon) Fill(icon, disc);
        else addDiskItem(disc);
        setTextDiskNumber();
    }

    public void removeDiskItem(int discId)
    {
        if (IconOf(discId) is { } icon) Remove(icon);
        updateSaleDiscIndex();
        setTextDiskNumber();
    }

    public void cancelSelect() => togGroup.SwitchAllOff();

    public void ClearAll()
    {
        while (listDiskItem.Count > 0) Remove(listDiskItem[^1]);
        updateSaleDiscIndex();
    }

    public void ScrollToTop()
    {
        FitContent();
        ItemsList.ScrollTo(Axis.Vertical, 1);
    }

    public DiskPackItemsControl? IconOf(int discId) => listDiskItem.Find(icon => icon.diskData!.discId == discId);

    protected override void OnLateFrame()
    {
        if (lacksIcons) LineUpIcons();
        FitContent();
        ShowRowsInSight();
    }

    private static (int, int, int) PlaceOf(DiscData disc) => (disc.discId, disc.equipedUnitId, disc.slotPosition);

    // A disc keeps its icon, and a full pack gets its icons over a few frames: both spare a frame the making of two hundred.
    private void LineUpIcons()
    {
        var (left, missing) = (listDiskItem.ToDictionary(icon => icon.diskData!.discId), 0);
        listDiskItem.Clear();
        foreach (var disc in DiscOrders.Sorted(Discs.DistinctBy(disc => disc.discId), order))
        {
            if (left.Remove(disc.discId, out var icon)) Append(icon, disc);
            else if (missing++ < NewIconsAFrame) addDiskItem(disc);
        }
        foreach (var icon in left.Values) Remove(icon);
        lacksIcons = missing > NewIconsAFrame;
    }

    private void addDiskItem(DiscData disc)
    {
        var icon = ResoucesManage.LoadPrefab<DiskPackItemsControl>(PrefabPaths.DISK_ITEM_PATH, vGroup.Owner)!;
        icon.toggle.Group = togGroup;
        icon.Tapped.Add(OnDiscClick);
        icon.Selected.Add(OnSelected);
        Dress(icon);
        Append(icon, disc);
    }

    private void OnSelected(DiskPackItemsControl icon)
    {
        if (icon.toggle.IsOn) Selected.Invoke(icon.diskData);
        else if (togGroup.Chosen == null) Selected.Invoke(null);
    }

    private void Append(DiskPackItemsControl icon, DiscData disc)
    {
        listDiskItem.Add(icon);
        icon.Owner.BringToFront();
        Fill(icon, disc);
        inSight = default;
    }

    private void Fill(DiskPackItemsControl icon, DiscData disc)
    {
        icon.setInfo(disc, isShowEquip: true);
        icon.setGray(IsInShop && disc.IsWorn);
        icon.toggle.SetSilently(disc.discId == DiskControl.instance?._curSelectPackDiskID);
    }

    private void Remove(DiskPackItemsControl icon)
    {
        listDiskItem.Remove(icon);
        listSale.Remove(icon);
        icon.distorySelf();
        icon.Owner.DestroyNow();
        inSight = default;
    }

    private void setTextDiskNumber()
    {
        maxNum = DataManage.Parameters.discGridBaseNum;
        TextItemNumber.Value = $"{Discs.Count}".In(Discs.Count < maxNum ? Palette.GoldLight : Palette.Alert) + $" / {maxNum}";
        emptyNote.SetActive(Discs.Count == 0);
    }

    private void FitContent()
    {
        var rows = (listDiskItem.Count + vGroup.Columns - 1) / vGroup.Columns;
        var height = Math.Max(rows * (vGroup.CellSize.Y + vGroup.Spacing.Y), ItemsList.Transform.Height);
        if (itemAreaRect.Height != height) itemAreaRect.Size = new Vector2(itemAreaRect.Width, height);
    }

    // The others keep their cells, but cost a frame nothing.
    private void ShowRowsInSight()
    {
        var (top, pitch) = (itemAreaRect.AnchoredPosition.Y, vGroup.CellSize.Y + vGroup.Spacing.Y);
        var (firstRow, lastRow) = ((int)(top / pitch) - 1, (int)((top + ItemsList.Transform.Height) / pitch) + 1);
        var wanted = (firstRow * vGroup.Columns, (lastRow + 1) * vGroup.Columns);
        if (wanted == inSight) return;
        inSight = wanted;
        for (var index = 0; index < listDiskItem.Count; index++)
            listDiskItem[index].face.SetActive(index >= inSight.First && index < inSight.End);
    }
}
