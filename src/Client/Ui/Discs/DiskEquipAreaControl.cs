namespace Yorunami.Client;

/// <summary>The five ring slots of a unit's board: in each a disc, a lock, or nothing.</summary>
public sealed class DiskEquipAreaControl : Component
{
    /// <summary>The record and the sign of its genre, from slot 1 on.</summary>
    [Wired] public List<GameImage> emquipedDiakIcon = [], emquipedTypeIcon = [];

    public bool isShowTips = true;
    public Vector3 tipsPos = new(-365, -65, 0);

    private readonly DiscData?[] shown = new DiscData?[DiscRules.RingSlots];

    /// <summary>A slot that holds no disc, be it locked or free.</summary>
    public Signal EmptySlotClicked { get; } = new();

    /// <summary>From slot 1 on.</summary>
    public IReadOnlyList<DiscData?> Discs => shown;

    /// <summary>Whether another slot of the unit's board has this connection value too.</summary>
    public static bool isSlotConnected(int value, UserUnitData unit) => unit.mUnitData?.SlotPattern?.Slots.Count(value) >= 2;

    public void updateEmquipedDisk(int unitId)
    {
        clearEmquipDisk();
        var store = DataManage.GetInstance();
        if (store.GetUserUnitData(unitId) is not { } unit) return;
        updateConnectDiskBg(unit);
        updateLockedSlot(unit.starLevel);
        store.GetUnitDisc(unitId).ForEach(setEquipedDiskIcon);
    }

    public void updateEmquipedDiskOfMUnitId(int mUnitId)
    {
        clearEmquipDisk();
        updateLockedSlot(MasterDataManage.GetMasterData<MUnit>(mUnitId)?.StarLevel ?? 0);
    }

    /// <summary>For another player's unit, whose discs come with it.</summary>
    public void ShowEmquipedDisk(List<DiscData> discs)
    {
        clearEmquipDisk();
        discs.FindAll(disc => disc.equipedUnitId != DiscData.None).ForEach(setEquipedDiskIcon);
    }

    public void clearEmquipDisk()
    {
        Array.Clear(shown);
        foreach (var (record, sign) in emquipedDiakIcon.Zip(emquipedTypeIcon)) LoadDiskIcon(record, sign, null);
    }

    public void updateLockedSlot(int starLevel)
    {
        foreach (var record in emquipedDiakIcon.Skip(starLevel)) LoadDiskIcon(record);
    }

    public void setEquipedDiskIcon(DiscData disc)
    {
        if (disc.slotPosition is < 1 or > DiscRules.RingSlots) return;
        var index = disc.slotPosition - 1;
        LoadDiskIcon(emquipedDiakIcon[index], emquipedTypeIcon[index], shown[index] = disc);
    }

    public void ShowDiscTips(int index)
    {
        if (isShowTips && shown.ElementAtOrDefault(index) is { } disc)
            new TipsData { type = TipsType.Disk, data = disc, autoHide = false, pos = tipsPos }.Show();
    }

    public void OnSlotClicked(int index)
    {
        if (shown[index] is null) EmptySlotClicked.Invoke();
    }

    /// <summary>The board behind the row plays the effects of a link.</summary>
    public static void showEffectDiskConnectDisk(DiscData disc) { }

    public void HideDiscTips() => EngineEventManager.Post(EngineEventType.HIDE_TIPS);

    private static void LoadDiskIcon(GameImage record, GameImage sign, DiscData? disc)
    {
        record.Owner.SetActive(disc is not null);
        sign.Owner.SetActive(false);
        if (disc is not null) upDataIcon(record, sign, disc.mDisc);
    }

    private static void upDataIcon(GameImage record, GameImage sign, MDisc? disc)
    {
        UIIconFactory.GetDiscIcon(record, disc);
        if (disc is not null) UIIconFactory.GetDiscGenreIcon(disc, sign);
    }

    private static void LoadDiskIcon(GameImage record)
    {
        UIIconFactory.GetDiscIcon(record, null, isLock: true);
        record.Owner.SetActive(true);
    }

    // It stays hidden: the lines between the slots show the same.
    private static void LoadConnectedDiskIcon(GameImage record)
    {
        UIIconFactory.GetDiscIcon(record, null, isConnectBg: true);
        record.Owner.SetActive(false);
    }

    private void updateConnectDiskBg(UserUnitData unit)
    {
        foreach (var (record, value) in emquipedDiakIcon.Zip(unit.mUnitData?.SlotPattern?.Slots ?? []))
            if (isSlotConnected(value, unit)) LoadConnectedDiskIcon(record);
    }
}
