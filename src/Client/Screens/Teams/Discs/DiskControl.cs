namespace Yorunami.Client;

/// <summary>
/// The disc panel of the unit detail screen. It shows a unit's discs on a record player. Beside the record player is the pack of
/// all discs. In sale mode the panel looks like a record shop.
/// </summary>
public sealed partial class DiskControl : Component
{
    private const string SortKey = "discSortIndex";
    private const int NoSlot = -1;

    private const float ArrivalDistance = 40;

    private static readonly PerHost<DiskControl?> Latest = new();

    /// <summary>The toggles of the slots, from slot 1 on. The sixth toggle, for the centre slot, may be missing.</summary>
    [Wired] public List<Toggle> emquipedDiakTogle = [];

    /// <summary>Describes the disc in the selected slot.</summary>
    [Wired] public DiskInfoControl diskInfoUp = null!;

    /// <summary>
    /// Two panels that describe the disc which is selected in the pack. The first is shown beside the record player, and the
    /// second in the shop.
    /// </summary>
    [Wired] public DiskInfoControl infoAtRecordPlayer = null!, infoInShop = null!;

    [Wired] public DiskPackControl diskPack = null!;
    [Wired] public DiskEquipAreaControl diskEquipArea = null!;
    [Wired] public DiskBgControl diskBg = null!;
    [Wired] public RecordPlayer recordPlayer = null!;
    [Wired] public UnitAttributeSkillBar skillBar = null!;
    [Wired] public UnitAttributeShowList stats = null!;
    [Wired] public Button btnClose = null!;
    [Wired] public Text sortTitle = null!, slotHint = null!;
    [Wired] public SceneObject ModelCont = null!;

    /// <summary>
    /// The button that deselects the slot. It is hidden while a disc of the pack is described right below, because that
    /// description has a close button too.
    /// </summary>
    [Wired] public SceneObject slotClose = null!;

    [Wired] public List<SceneObject> GraphicSale = [], GraphicMine = [];

    private readonly EventListeners listeners = new();

    private float arrivedShare = 1;
    private bool hasNewDiscs;

    public static DiskControl? instance => Latest.Value;

    public static DiskControl? Shown => instance is { IsGone: false, Owner.IsActive: true } ? instance : null;

    public int _unitID { get; private set; } = DiscData.None;

    public int _curSelectPackDiskID { get; private set; } = DiscData.None;

    public DiskSortType curSortType { get; private set; } = DiskSortType.RARITY;

    public DiskInfoControl diskInfoDown => IsSaleState ? infoInShop : infoAtRecordPlayer;

    public UserUnitData? Unit => Store.GetUserUnitData(_unitID);

    public bool IsSaleState
    {
        get;
        set
        {
            field = value;
            GraphicSale.ForEach(part => part.SetActive(value));
            GraphicMine.ForEach(part => part.SetActive(!value));
            diskPack.setSaleState(value);
            diskInfoUp.updateBtn();
            ShowPackDisc();
        }
    }

    /// <summary>The number of the selected slot, from 1 to 6, or <see cref="NoSlot"/>.</summary>
    public int curSelectSlot
    {
        get;
        private set
        {
            field = value;
            diskInfoDown.updateBtn();
            diskInfoUp.Owner.SetActive(value is >= 1 and <= DiscRules.RingSlots);
            slotHint.Owner.SetActive(!diskInfoUp.Owner.ActiveSelf);
            slotHint.Value = LanguageManager.Get(value == DiscRules.CentreSlot ? "discCentreIsFixed" : "discChooseSlot");
        }
    } = NoSlot;

    private static DataManage Store => DataManage.GetInstance();

    public void setUnitID(int unitId)
    {
        Latest.Value = this;
        _unitID = unitId;
        hasNewDiscs = false;
        if (Unit is not { } unit) return;

        diskBg.setUnitDiskBg(unitId, isShowConnectPrompt: true, unit.mUnitId);
        recordPlayer.ShowOwner(unit);
        ShowWornDiscs();

        var stored = Cookies.GetInstance().GetUserLocalCacheByName(SortKey);
        var order = Enum.GetValues<DiskSortType>().FirstOrDefault(each => $"{each}" == stored, DiskSortType.RARITY);
        if (stored != $"{order}") Remember(order);
        SortBy(order);
    }

    public void backDisk()
    {
        IsSaleState = false;
        onCloseDiskInfo(isPackDisk: false);
        onCloseDiskInfo(isPackDisk: true);
    }

    public void InitEventListener()
    {
        listeners.Add(EngineEventType.SHOW_TIPS, OnShowTips);
        listeners.Add(EngineEventType.DISC_LIST_REPLACED, OnDiscsReplaced);
    }

    public void RemoveEventListener() => listeners.RemoveAll();

    public void showPackDiskInfo(DiscData disc)
    {
        _curSelectPackDiskID = disc.discId;
        ShowPackDisc();
    }

    /// <summary>Deselects the disc in the pack or, if <paramref name="isPackDisk"/> is false, the slot.</summary>
    public void onCloseDiskInfo(bool isPackDisk)
    {
        if (isPackDisk)
        {
            _curSelectPackDiskID = DiscData.None;
            diskPackCancelSelect();
            ShowPackDisc();
            return;
        }
        diskSlotCancelSelect();
        curSelectSlot = NoSlot;
        HighlightSkill();
    }

    public void updateBtnName() => sortTitle.Value = SortButton.NameOf(curSortType switch
    {
        DiskSortType.DISC_TYPE => "leixing",
        DiskSortType.CREAT_TIME => "rushou",
        _ => "xiyoudu",
    });

    public void showSkillBarEffectStrengthen(int skillId) => skillBar.showSkillEffectStrengthen(skillId);

    public void clearAllEquipSelect() => emquipedDiakTogle.ForEach(toggle => toggle.SetSilently(false));

    public void diskSlotCancelSelect() => clearAllEquipSelect();

    public void diskPackCancelSelect() => diskPack.cancelSelect();

    /// <summary>
    /// Shows the panel as it arrives or leaves. The record player comes from the left and the pack from the right.
    /// </summary>
    /// <param name="share">0 is away, 1 is in place.</param>
    public void ShowArrival(float share)
    {
        // An arriving panel covers the unit's page at once. A leaving panel fades out on the last third of its way.
        var isArriving = share > arrivedShare;
        Owner.GetOrAdd<AlphaGroup>().Alpha = isArriving ? 1 : Math.Min(share * 3, 1);

        var step = new Vector2((share - arrivedShare) * ArrivalDistance, 0);
        recordPlayer.Transform.AnchoredPosition += step;
        diskPack.Transform.AnchoredPosition -= step;
        arrivedShare = share;
    }

    public void ShowModel()
    {
        foreach (var child in ModelCont.Children) child.DestroyNow();
        if (Unit?.structureData is not { } structure) return;
        var place = new Vector3(structure.uiOffsetX, structure.uiOffsetY, 0);
        UserModelManager.InitUnitModel(ModelCont, structure, place, new Vector3(structure.zoom), isUiModel: true);
    }

    protected override void OnCreated()
    {
        diskPack.Selected.Add(OnPackDiscSelected);
        foreach (var (index, toggle) in emquipedDiakTogle.Index()) toggle.Changed.Add(isOn => onDiskClick(index + 1, isOn));

        // The unit detail screen closes the panel.
        btnClose.Clicked.Add(UiSound.Cancel);
    }

    // The replies to this panel's own requests update the pack at once. Other replies, such as the reply to a login, only bring a
    // new list of discs. Then the pack is updated here.
    protected override void OnFrame()
    {
        if (!hasNewDiscs) return;
        hasNewDiscs = false;
        if (diskPack.Shows(Store.discList)) return;
        diskPack.sortDisc(curSortType);
        ShowWornDiscs();
    }

    protected override void OnDestroyed() => RemoveEventListener();

    private void OnPackDiscSelected(DiscData? disc)
    {
        if (disc is null) onCloseDiskInfo(isPackDisk: true);
        else showPackDiskInfo(disc);
    }

    private void OnDiscsReplaced(EngineEvent e) => hasNewDiscs = true;

    private void onDiskClick(int slot, bool isOn)
    {
        if (!isOn)
        {
            if (!emquipedDiakTogle.Exists(toggle => toggle.IsOn)) onCloseDiskInfo(isPackDisk: false);
            return;
        }
        curSelectSlot = slot;
        diskInfoUp.setInfoBySlot(slot);
        HighlightSkill();
        UiSound.Select();
    }

    // Sorts the pack by the next order.
    private void onBtnMineClick()
    {
        UiSound.Select();
        ChooseOrder(curSortType switch
        {
            DiskSortType.RARITY => DiskSortType.CREAT_TIME,
            DiskSortType.CREAT_TIME => DiskSortType.DISC_TYPE,
            _ => DiskSortType.RARITY,
        });
    }

    private void onBtnSaleClick()
    {
        UiSound.Select();
        IsSaleState = !IsSaleState;
    }

    private void ChooseOrder(DiskSortType order)
    {
        Remember(order);
        SortBy(order);
    }

    private static void Remember(DiskSortType order) => Cookies.GetInstance().WriteInData(SortKey, $"{order}");

    private void SortBy(DiskSortType order)
    {
        curSortType = order;
        updateBtnName();
        diskPack.ScrollToTop();
        diskPack.sortDisc(order);
    }

    // Any tooltip deselects the slot. The tooltip of a skill then selects the slot of the disc from which the unit has the skill.
    private void OnShowTips(EngineEvent e)
    {
        onCloseDiskInfo(isPackDisk: false);
        if (e.eventParams is not TipsData { type: TipsType.Skill, data: MSkillData skill }) return;

        var index = Array.FindIndex(Store.GetUnitDiscArray(_unitID), disc => disc?.skill?.id == skill.id);
        emquipedDiakTogle.ElementAtOrDefault(index)?.IsOn = true;
    }

    private void HighlightSkill()
    {
        var disc = Store.GetUnitDiscArray(_unitID).ElementAtOrDefault(curSelectSlot - 1);
        if (disc?.skill is { } skill) skillBar.showSkillSelect(skill.id);
        else skillBar.clearSelect();
    }

    private void ShowPackDisc()
    {
        var isSelected = Store.getDiscData(_curSelectPackDiskID) is not null;
        infoAtRecordPlayer.Owner.SetActive(isSelected && !IsSaleState);
        infoInShop.Owner.SetActive(isSelected && IsSaleState);
        stats.Owner.SetActive(!isSelected);
        slotClose.SetActive(!isSelected);
        diskInfoDown.setInfoByDiskID(_curSelectPackDiskID);
    }

    private void ShowWornDiscs()
    {
        if (Unit is not { } unit) return;
        diskEquipArea.updateEmquipedDisk(_unitID);
        diskBg.updateDiskConnect();
        stats.SetData(unit);
        recordPlayer.ShowChanges(unit);
        skillBar.SetUnitData(unit);

        // The disc in the centre stands for one of the unit's own skills. Only this skill can be strengthened by other discs. So
        // the unit's other skills are darkened.
        if (getCenterSlotDisk(_unitID) is { } centre) skillBar.setSkillMask(centre.mSkillId);

        HighlightSkill();
        diskInfoUp.setInfoBySlot(curSelectSlot);
        ShowPackDisc();
    }
}
