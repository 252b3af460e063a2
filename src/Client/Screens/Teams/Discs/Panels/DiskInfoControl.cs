namespace Yorunami.Client;

/// <summary>
/// A panel that describes the disc in the selected slot, or the disc that is selected in the pack. The disc screen has three such
/// panels, each with only the buttons that it needs.
/// </summary>
public sealed class DiskInfoControl : Component
{
    [Wired] public DiscCard card = null!;
    public Button? btnSale, btnTakeDown, btnEquipt;

    /// <summary>A grey button that is shown while the disc can't be equipped. A tap on it tells the reason.</summary>
    public Button? btnEmquipGray;

    public SceneObject? imgGold;

    public SceneObject? imgLocked;
    public Counter? slotNumber;

    /// <summary>The text in place of the card when the slot is empty or closed.</summary>
    public Text? textEmpty;

    public Text? textWarning;

    private bool _isPackDisk;

    public DiscData? diskData { get; private set; }

    private DiskControl DiscScreen => field ??= Owner.GetInParents<DiskControl>()!;

    private static DataManage Store => DataManage.GetInstance();

    /// <summary>Whether the unit has enough stars for this slot. Each star opens one.</summary>
    public static bool isSlotOpened(int unitId, int slot) => Store.GetUserUnitData(unitId)?.starLevel >= slot;

    public static void showMsg(string text) => new MessageBoxData { title = "", msg = text }.Show();

    public void setInfo(DiscData? data, bool isPackDisk)
    {
        diskData = data;
        _isPackDisk = isPackDisk;
        if (data is not null) card.Show(data, DiscScreen.Unit);
        updateBtn();
    }

    public void setInfoBySlot(int slot)
    {
        var worn = Store.GetUnitDisc(DiscScreen._unitID).FindLast(disc => disc.slotPosition == slot);
        setInfo(worn, isPackDisk: false);
    }

    public void setInfoByDiskID(int discId) => setInfo(Store.getDiscData(discId), isPackDisk: true);

    /// <summary>Shows the disc or the empty slot anew, with the button that can be used now.</summary>
    public void updateBtn()
    {
        ClearInfo();
        slotNumber?.Show(DiscScreen.curSelectSlot);
        if (diskData is not { } disc || DiscScreen.Unit is null)
        {
            ShowEmptySlot(DiscScreen.curSelectSlot);
            return;
        }
        card.Owner.SetActive(true);
        textEmpty?.Owner.SetActive(false);
        if (DiscScreen.IsSaleState) OfferSale(disc);
        else if (disc.equipedUnitId == DiscScreen._unitID) Offer(btnTakeDown);
        else if (_isPackDisk) OfferToEquip(disc);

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

    /// <summary>Hides all buttons except the grey one, which takes their place.</summary>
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

    private void OfferSale(DiscData disc)
    {
        if (!_isPackDisk || disc.IsWorn) return;
        Offer(btnSale);
        imgGold?.SetActive(true);
    }

    private void OfferToEquip(DiscData disc)
    {
        var fits = DiscScreen.checkEquipEnable(disc.discId, textWarning);
        if (fits) Offer(btnEquipt);
    }

    private static string ClosedText(int slot) => $"★{slot}{LanguageManager.Get("kaifang")}";

    private void ShowEmptySlot(int slot)
    {
        var isOpen = isSlotOpened(DiscScreen._unitID, slot);
        imgLocked?.SetActive(!isOpen);
        textEmpty?.Value = isOpen ? LanguageManager.Get("unitSlotFree") : ClosedText(slot);
    }

    private string WhyNotToEquip(DiscData disc) => DiscScreen.curSelectSlot switch
    {
        < 1 => LanguageManager.Get("discChooseSlot"),
        DiscRules.CentreSlot => LanguageManager.Get("discCentreIsFixed"),
        var slot when !isSlotOpened(DiscScreen._unitID, slot) => ClosedText(slot),

        // checkEquipEnable has written the reason there.
        _ => textWarning?.Value ?? "",
    };

    private void OnBtnCloseClisk()
    {
        UiSound.Cancel();
        DiscScreen.onCloseDiskInfo(_isPackDisk);
    }

    private void OnBtnSaleClisk() => DiscScreen.saleDisk(diskData!.discId, diskData.mDisc?.sellPrice ?? 0);

    private void OnBtnTakeDownClisk() => DiscScreen.sendTakeDownDisk(diskData!.equipedUnitId, diskData.slotPosition);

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
