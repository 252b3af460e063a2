namespace Yorunami.Client;

/// <summary>The discs on a unit's board. Each of the five slots of the ring shows a disc, a lock or nothing.</summary>
public sealed class DiskEquipAreaControl : Component
{
    /// <summary>The pictures of the discs in the ring, and the signs of their genres.</summary>
    [Wired] public List<GameImage> emquipedDiakIcon = [], emquipedTypeIcon = [];

    public bool isShowTips = true;
    public Vector3 tipsPos = new(-365, -65, 0);

    private readonly DiscData?[] shown = new DiscData?[DiscRules.RingSlots];

    /// <summary>Sent when the player clicks a slot without a disc, even if the slot is locked.</summary>
    public Signal EmptySlotClicked { get; } = new();

    public IReadOnlyList<DiscData?> Discs => shown;

    /// <summary>Whether at least two slots of the unit's board have this link number. These slots are joined.</summary>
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

    /// <summary>Shows the board of a unit that isn't the player's: without discs, and with locks on the closed slots.</summary>
    public void updateEmquipedDiskOfMUnitId(int mUnitId)
    {
        clearEmquipDisk();
        updateLockedSlot(MasterDataManage.GetMasterData<MUnit>(mUnitId)?.StarLevel ?? 0);
    }

    /// <summary>Shows the discs of another player's unit.</summary>
    public void ShowEmquipedDisk(List<DiscData> discs)
    {
        clearEmquipDisk();
        discs.FindAll(disc => disc.equipedUnitId != DiscData.None).ForEach(setEquipedDiskIcon);
    }

    public void clearEmquipDisk()
    {
        Array.Clear(shown);
        foreach (var (icon, sign) in emquipedDiakIcon.Zip(emquipedTypeIcon)) LoadDiskIcon(icon, sign, disc: null);
    }

    /// <summary>A unit has as many open slots as stars.</summary>
    public void updateLockedSlot(int starLevel)
    {
        foreach (var icon in emquipedDiakIcon.Skip(starLevel)) LoadDiskIcon(icon);
    }

    public void setEquipedDiskIcon(DiscData disc)
    {
        if (disc.slotPosition is < 1 or > DiscRules.RingSlots) return;

        var index = disc.slotPosition - 1;
        shown[index] = disc;
        LoadDiskIcon(emquipedDiakIcon[index], emquipedTypeIcon[index], disc);
    }

    public void ShowDiscTips(int index)
    {
        if (!isShowTips || shown.ElementAtOrDefault(index) is not { } disc) return;
        new TipsData { type = TipsType.Disk, data = disc, autoHide = false, pos = tipsPos }.Show();
    }

    public void OnSlotClicked(int index)
    {
        if (shown[index] is null) EmptySlotClicked.Invoke();
    }

    public static void showEffectDiskConnectDisk(DiscData disc) { }

    public void HideDiscTips() => EngineEventManager.Post(EngineEventType.HIDE_TIPS);

    private static void LoadDiskIcon(GameImage icon, GameImage sign, DiscData? disc)
    {
        icon.Owner.SetActive(disc is not null);
        sign.Owner.SetActive(false);
        if (disc is not null) upDataIcon(icon, sign, disc.mDisc);
    }

    private static void upDataIcon(GameImage icon, GameImage sign, MDisc? disc)
    {
        UIIconFactory.GetDiscIcon(icon, disc);
        if (disc is not null) UIIconFactory.GetDiscGenreIcon(disc, sign);
    }

    // Shows a lock in the place of a disc.
    private static void LoadDiskIcon(GameImage icon)
    {
        UIIconFactory.GetDiscIcon(icon, discData: null, isLock: true);
        icon.Owner.SetActive(true);
    }

    // The picture stays hidden, since the lines between the slots already show which slots are joined.
    private static void LoadConnectedDiskIcon(GameImage icon)
    {
        UIIconFactory.GetDiscIcon(icon, discData: null, isConnectBg: true);
        icon.Owner.SetActive(false);
    }

    private void updateConnectDiskBg(UserUnitData unit)
    {
        foreach (var (icon, value) in emquipedDiakIcon.Zip(unit.mUnitData?.SlotPattern?.Slots ?? []))
            if (isSlotConnected(value, unit)) LoadConnectedDiskIcon(icon);
    }
}
