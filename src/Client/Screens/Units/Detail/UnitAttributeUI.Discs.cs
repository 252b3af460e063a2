namespace Yorunami.Client;

// The change to the disc panel and back. The panel is made while the player looks at the disc tab.
public sealed partial class UnitAttributeUI
{
    private const float SecondsToReadTemplates = 0.25f;

    [Wired] public AlphaGroup alphaChangePanel = null!;
    [Wired] public Transform posChangePanel = null!, ModelPanel = null!;

    /// <summary>The object with everything that the disc panel covers.</summary>
    [Wired] public SceneObject frame = null!;

    /// <summary>The parts of the unit's page. They move out to the right when the disc panel comes.</summary>
    [Wired] public List<Transform> sheet = [];

    public DiskControl? discPanel;

    /// <summary>The seconds that the change between the unit's page and the disc panel takes.</summary>
    public float changeSpeed = 0.5f;

    /// <summary>The x positions of the list and of the figure, without the disc panel and with it.</summary>
    public float unitListStartPos, unitListEndPos = 360, modelStartPos, modelEndPos = -150;

    private Tween? switching;
    private float sheetShift;

    /// <summary>Whether the disc panel is shown, also while it comes or leaves.</summary>
    public bool IsEditingDiscs { get; private set; }

    private Button? backBtn => discPanel?.btnClose;

    public void OnEditBtnEvent()
    {
        if (IsEditingDiscs || oldData is null) return;
        UiSound.Tap();
        MakeDiscPanel();
        if (discPanel != null) PlayChangeUIAnimation_Attribute(discPanel, oldData.unitId);
    }

    /// <summary>Changes from the disc panel back to the unit's page.</summary>
    public void PlayChangeUIAnimation_Disc()
    {
        if (!IsEditingDiscs || switching is { IsDone: false }) return;
        discPanel!.RemoveEventListener();
        if (OwnedOrMain(oldData) is { } unit) RefreshDiscShow(unit);
        Switch(toDiscs: false, OnChangeAttributePanelEnd);
    }

    private void PrepareDiscPanel()
    {
        if (discPanel != null) return;

        // The templates are read in the background. So no frame has to wait for them when the panel is made a moment later.
        ResoucesManage.ReadAhead(PrefabPaths.DISK_PATH);
        ResoucesManage.ReadAhead(PrefabPaths.DISK_ITEM_PATH);
        Delay(MakeDiscPanel, SecondsToReadTemplates);
    }

    private void MakeDiscPanel()
    {
        if (discPanel != null) return;
        discPanel = ResoucesManage.LoadPrefab<DiskControl>(PrefabPaths.DISK_PATH, Owner);
        discPanel?.Owner.SetActive(false);
        backBtn?.Clicked.Add(OnDiscBackEvent);
        UIMask.BringToFront();
    }

    // Changes from the unit's page to the disc panel.
    private void PlayChangeUIAnimation_Attribute(DiskControl panel, int unitId)
    {
        IsEditingDiscs = true;
        Switch(toDiscs: true, OnChangeDiscPanelEnd);
        panel.setUnitID(unitId);

        // Discs may still be selected from the last time.
        panel.backDisk();
        panel.InitEventListener();
    }

    private void OnChangeDiscPanelEnd()
    {
        ShowUnitSide(false);
        backBtn?.Interactable = true;
        EngineEventManager.Post(EngineEventType.TutorialWaitSomeThing, this);
    }

    private void OnDiscBackEvent()
    {
        if (discPanel!.IsSaleState) discPanel.backDisk();
        else PlayChangeUIAnimation_Disc();
    }

    private void Switch(bool toDiscs, Action then)
    {
        backBtn?.Interactable = false;
        ShowUnitSide(true);
        discPanel?.Owner.SetActive(true);
        UIMask.SetActive(true);
        var (from, to) = toDiscs ? (0, 1) : (1, 0);
        ShowSwitch(from);
        switching = Tween.Number(this, from, to, changeSpeed, ShowSwitch).Eased(Ease.Linear).OnComplete(() =>
        {
            UIMask.SetActive(!listIsInitComplete);
            then();
        });
    }

    // Shows only the unit's page.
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

    private void ShowSwitch(float discShare)
    {
        // Only the figure moves evenly. Everything else is slow at the beginning and at the end.
        var smooth = discShare * discShare * (3 - 2 * discShare);
        alphaChangePanel.Alpha = 1 - smooth;
        Move(posChangePanel, float.Lerp(unitListStartPos, unitListEndPos, smooth));
        Move(ModelPanel, float.Lerp(modelStartPos, modelEndPos, discShare));

        // The list may leave to either side, but the parts of the unit's page always go to the right, and as far as the list.
        var shift = Math.Abs(unitListEndPos) * smooth;

        // The parts have places of their own, so each moves by as much as the shift has changed since the last moment.
        foreach (var part in sheet) Move(part, part.LocalPosition.X + shift - sheetShift);
        sheetShift = shift;
        discPanel?.ShowArrival(smooth);

        static void Move(Transform part, float x) => part.LocalPosition = part.LocalPosition with { X = x };
    }
}
