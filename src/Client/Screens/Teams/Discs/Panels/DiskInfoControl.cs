namespace Yorunami.Client;

/// <summary>
/// The disc in the selected slot, or the one selected in the pack, with the buttons that the disc, the slot and the mode allow.
/// A panel has only those buttons that it can come to offer.
/// </summary>
public sealed class DiskInfoControl : Component
{
    [Wired] public DiscCard card = null!;
    public Button? btnSale, btnTakeDown, btnEquipt;

    /// <summary>Stands in for the button that isn't offered, and says why when tapped.</summary>
    public Button? btnEmquipGray;

    /// <summary>The coin with the price.</summary>
    public SceneObject? imgGold;

    public SceneObject? imgLocked;
    public Counter? slotNumber;

    /// <summary>What stands in the card's place for an empty or a closed slot.</summary>
    public Text? textEmpty;

    public Text? textWarning;

    private bool _isPackDisk;

    public DiscData? diskData { get; private set; }

    private DiskControl Panel => field ??= Owner.GetInParents<DiskControl>()!;

    private static DataManage Store => DataManage.GetInstance();

    public static bool isSlotOpened(int unitId, int slot) => Store.GetUserUnitData(unitId)?.starLevel >= slot;

    public static void showMsg(string text) => new MessageBoxData { title = "", msg = text }.Show();

    public void setInfo(DiscData? data, bool isPackDisk)
    {
        (diskData, _isPackDisk) = (data, isPackDisk);
        if (data is not null) card.Show(data, Panel.Unit);
        updateBtn();
    }

    public void setInfoBySlot(int slot) =>
        setInfo(Store.GetUnitDisc(Panel._unitID).FindLast(disc => disc.slotPosition == slot), isPackDisk: false);

    public void setInfoByDiskID(int discId) => setInfo(Store.getDiscData(discId), isPackDisk: true);

    public void updateBtn()
    {
        ClearInfo();
        slotNumber?.Show(Panel.curSelectSlot);
        if (diskData is not { } disc || Panel.Unit is null)
        {
            ShowEmptySlot(Panel.curSelectSlot);
            return;
        }
        card.Owner.SetActive(true);
        textEmpty?.Owner.SetActive(false);
        if (Panel.IsSaleState) OfferSale(_isPackDisk && !disc.IsWorn);
        else if (disc.equipedUnitId == Panel._unitID) Offer(btnTakeDown);
        else if (_isPackDisk && Panel.checkEquipEnable(disc.discId, textWarning)) Offer(btnEquipt);
        btnEmquipGray?.AllowIf(false, WhyNotToEquip(disc));
    }

    public void ClearInfo()
    {
        hideAllBtn();
        card.Owner.SetActive(false);
        imgGold?.SetActive(false);
        imgLocked?.SetActive(false);
        textWarning?.Owner.SetActive(false);
        textEmpty?.Owner.SetActive(true);
    }

    public void hideAllBtn()
    {
        foreach (var button in (Button?[])[btnSale, btnTakeDown, btnEquipt]) button?.Owner.SetActive(false);
        btnEmquipGray?.Owner.SetActive(true);
    }

    private void Offer(Button? button)
    {
        button?.Owner.SetActive(true);
        btnEmquipGray?.Owner.SetActive(false);
    }

    private static string ClosedText(int slot) => $"★{slot}{LanguageManager.Get("kaifang")}";

    private void OfferSale(bool isForSale)
    {
        btnSale?.Owner.SetActive(isForSale);
        imgGold?.SetActive(isForSale);
    }

    private void ShowEmptySlot(int slot)
    {
        var isOpen = isSlotOpened(Panel._unitID, slot);
        imgLocked?.SetActive(!isOpen);
        textEmpty?.Value = isOpen ? LanguageManager.Get("unitSlotFree") : ClosedText(slot);
    }

    private string WhyNotToEquip(DiscData disc) => Panel.curSelectSlot switch
    {
        < 1 => LanguageManager.Get("discChooseSlot"),
        DiscRules.Centre => LanguageManager.Get("discCentreIsFixed"),
        var slot when !isSlotOpened(Panel._unitID, slot) => ClosedText(slot),
        _ => textWarning?.Value ?? "",
    };

    private void OnBtnCloseClisk()
    {
        UiSound.Cancel();
        Panel.onCloseDiskInfo(_isPackDisk);
    }

    private void OnBtnSaleClisk() => Panel.saleDisk(diskData!.discId, diskData.mDisc?.sellPrice ?? 0);

    private void OnBtnTakeDownClisk() => Panel.sendTakeDownDisk(diskData!.equipedUnitId, diskData.slotPosition);

    private void OnBtnEquipClisk()
    {
        var discId = diskData!.discId;
        if (Store.GetUserUnitData(diskData.equipedUnitId) is not { } wearer)
        {
            EmquipDisc();
            return;
        }
        var question = LanguageManager.Get("zhegedisczhuangbeizai").Replace("@", wearer.name.In(Palette.DangerDeep));
        MessageBoxManage.ShowTwoButtonPopup(question, EmquipDisc, needsReading: true);

        void EmquipDisc() => DiskControl.Shown?.equipDisk(discId);
    }
}
