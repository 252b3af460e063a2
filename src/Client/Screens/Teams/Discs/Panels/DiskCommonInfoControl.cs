namespace Yorunami.Client;

/// <summary>A popup that describes a disc which the player needn't own, such as one that a chat message names.</summary>
public sealed class DiskCommonInfoControl : PopupView
{
    [Wired] public DiscCard card = null!;

    public DiscData diskData { get; private set; } = new();

    public static void OpenFor(int mDiscId)
    {
        InstantiateController.Open<DiskCommonInfoControl>(PrefabPaths.DISK_INFO_COMMON_PATH)?.setInfo(mDiscId);
        UiSound.Dialog();
    }

    /// <summary>
    /// Whether the unit's board has this slot of the ring. <see cref="DiskInfoControl.isSlotOpened"/> tells whether the unit has
    /// enough stars for it.
    /// </summary>
    public static bool isSlotOpened(int unitId, int slot)
    {
        if (slot > DiscRules.RingSlots) return false;

        // A slot with a link number below 1 is closed.
        var board = DataManage.GetInstance().GetUserUnitData(unitId)?.mUnitData?.SlotPattern;
        return DiskControl.getSlotIndexValue(slot, board) > 0;
    }

    public static void showMsg(string text) => DiskInfoControl.showMsg(text);

    public void setInfo(int MdiscID)
    {
        diskData = new DiscData();
        diskData.setDiscMID(MdiscID);
        card.Show(diskData);
    }

    public void OnBtnCloseClisk() => Close();

    public void OnBtnSaleClisk() => DiskControl.Shown?.saleDisk(diskData.discId, diskData.mDisc?.sellPrice ?? 0);

    public void OnBtnTakeDownClisk() => DiskControl.Shown?.sendTakeDownDisk(diskData.equipedUnitId, diskData.slotPosition);

    public void OnBtnEquipClisk() => DiskControl.Shown?.equipDisk(diskData.discId);
}
