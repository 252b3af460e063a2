namespace Yorunami.Client;

// The change to the disc panel and back. The panel is made while the player looks at the disc tab.
public sealed partial class UnitAttributeUI
{
    private const float ReadingSeconds = 0.25f;

    [Wired] public AlphaGroup alphaChangePanel = null!;
    [Wired] public Transform posChangePanel = null!, ModelPanel = null!;
    
    /// <summary>All that the disc panel covers.</summary>
    [Wired] public SceneObject frame = null!;

    /// <summary>The unit's page, which leaves to the right.</summary>
    [Wired] public List<Transform> sheet = [];

    public DiskControl? discPanel;
    public float changeSpeed = 0.5f;
    public float unitListStartPos, unitListEndPos = 360, modelStartPos, modelEndPos = -150;

    private Tween? switching;
    private float sheetShift;

    /// <summary>From the start of the change to the panel until the end of the change back.</summary>
    public bool IsEditingDiscs { get; private set; }

    private Button? backBtn => discPanel?.btnClose;

    public void OnEditBtnEvent()
    {
        if (IsEditingDiscs || oldData is null) return;
        UiSound.Tap();
        MakeDiscPanel();
        if (discPanel != null) PlayChangeUIAnimation_Attribute(discPanel, oldData.unitId);
    }

    public void PlayChangeUIAnimation_Disc()
    {
        if (!IsEditingDiscs || switching is { IsDone: false }) return;
        discPanel!.RemoveEventListener();
        if (Owned(oldData) is { } unit) RefreshDiscShow(unit);
        Switch(from: 1, to: 0, OnChangeAttributePanelEnd);
    }

    private void PrepareDiscPanel()
    {
        if (discPanel != null) return;
        ResoucesManage.ReadAhead(PrefabPaths.DISK_PATH);
        ResoucesManage.ReadAhead(PrefabPaths.DISK_ITEM_PATH);
        Delay(MakeDiscPanel, ReadingSeconds);
    }

    private void MakeDiscPanel()
    {
        if (discPanel != null) return;
        discPanel = ResoucesManage.LoadPrefab<DiskControl>(PrefabPaths.DISK_PATH, Owner);
        discPanel?.Owner.SetActive(false);
        backBtn?.Clicked.Add(OnDiscBackEvent);
        UIMask.BringToFront();
    }

    private void PlayChangeUIAnimation_Attribute(DiskControl panel, int unitId)
    {
        IsEditingDiscs = true;
        Switch(from: 0, to: 1, OnChangeDiscPanelEnd);
        panel.setUnitID(unitId);
        panel.backDisk();
        panel.InitEventListener();
    }

    private void OnChangeDiscPanelEnd()
    {
        ShowUnitSide(false);
        backBtn?.Interactable = true;
        EngineEventManager.Post(EngineEventType.TutorialWaitSomeThing, this);
    }

    // From the shop, back leads to the record player first.
    private void OnDiscBackEvent()
    {
        if (discPanel!.IsSaleState) discPanel.backDisk();
        else PlayChangeUIAnimation_Disc();
    }

    // Both sides are up while they change places, and neither takes a touch.
    private void Switch(float from, float to, Action then)
    {
        backBtn?.Interactable = false;
        ShowUnitSide(true);
        discPanel?.Owner.SetActive(true);
        UIMask.SetActive(true);
        ShowSwitch(from);
        switching = Tween.Number(this, from, to, changeSpeed, ShowSwitch).Eased(Ease.Linear).OnComplete(() =>
        {
            UIMask.SetActive(!listIsInitComplete);
            then();
        });
    }

    private void OnChangeAttributePanelEnd()
    {
        switching?.Kill();
        IsEditingDiscs = false;
        ShowSwitch(0);
        ShowUnitSide(true);
        discPanel?.Owner.SetActive(false);
        discPanel?.RemoveEventListener();
    }

    private void ShowUnitSide(bool shown)
    {
        alphaChangePanel.Owner.SetActive(shown);
        frame.SetActive(shown);
    }

    /// <param name="share">0 is the unit's page, 1 the disc panel.</param>
    private void ShowSwitch(float share)
    {
        var smooth = share * share * (3 - 2 * share);
        alphaChangePanel.Alpha = 1 - smooth;
        Move(posChangePanel, float.Lerp(unitListStartPos, unitListEndPos, smooth));
        Move(ModelPanel, float.Lerp(modelStartPos, modelEndPos, share));
        var shift = Math.Abs(unitListEndPos) * smooth;
        foreach (var part in sheet) Move(part, part.LocalPosition.X + shift - sheetShift);
        sheetShift = shift;
        discPanel?.ShowArrival(smooth);

        static void Move(Transform part, float x) => part.LocalPosition = part.LocalPosition with { X = x };
    }
}
