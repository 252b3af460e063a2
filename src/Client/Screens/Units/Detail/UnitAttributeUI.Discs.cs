namespace Yorunami.Client;

// The change to the disc panel and back. The panel is made when it is first asked for.
public sealed partial class UnitAttributeUI
{
    [Wired] public AlphaGroup alphaChangePanel = null!;
    [Wired] public Transform posChangePanel = null!, ModelPanel = null!;
    public SceneObject? discPanel;
    public float changeSpeed = 0.5f;
    public float unitListStartPos, unitListEndPos = 360, modelStartPos, modelEndPos = -150;

    private Tween? switching;

    /// <summary>From the start of the change to the panel until the end of the change back.</summary>
    public bool IsEditingDiscs { get; private set; }

    private Button? backBtn => discPanel?.Find("AlphaChangePanel/ButtonClose")?.Get<Button>();

    public void OnEditBtnEvent()
    {
        if (IsEditingDiscs || oldData is null) return;
        UiSound.Tap();
        if (discPanel == null && ResoucesManage.Has<Template>(PrefabPaths.DISK_PATH)) MakeDiscPanel();
        if (discPanel == null) MessageBoxManage.ShowOneBtnPopup(LanguageManager.Get(ApiInfoCode.NotOffered));
        else PlayChangeUIAnimation_Attribute();
    }

    public void PlayChangeUIAnimation_Disc()
    {
        if (!IsEditingDiscs || switching is { IsDone: false }) return;
        Switch(from: 1, to: 0, OnChangeAttributePanelEnd);
    }

    private void MakeDiscPanel()
    {
        discPanel = ResoucesManage.LoadPrefab(PrefabPaths.DISK_PATH, Owner);
        discPanel?.Name = "Disk";
        UIMask.BringToFront();
    }

    private void PlayChangeUIAnimation_Attribute()
    {
        IsEditingDiscs = true;
        backBtn?.Clicked.Remove(PlayChangeUIAnimation_Disc);
        backBtn?.Clicked.Add(PlayChangeUIAnimation_Disc);
        Switch(from: 0, to: 1, OnChangeDiscPanelEnd);
    }

    private void OnChangeDiscPanelEnd()
    {
        ShowUnitSide(false);
        backBtn?.Interactable = true;
        EngineEventManager.Post(EngineEventType.TutorialWaitSomeThing, this);
    }

    private void OnChangeAttributePanelEnd()
    {
        PutDiscsAway();
        if (Owned(oldData) is { } unit) RefreshDiscShow(unit);
    }

    // Both sides are up while they change places, and neither takes a touch.
    private void Switch(float from, float to, Action then)
    {
        backBtn?.Interactable = false;
        ShowUnitSide(true);
        discPanel?.SetActive(true);
        UIMask.SetActive(true);
        ShowSwitch(from);
        switching = Tween.Number(this, from, to, changeSpeed, ShowSwitch).Eased(Ease.Linear).OnComplete(() =>
        {
            UIMask.SetActive(!listIsInitComplete);
            then();
        });
    }

    private void PutDiscsAway()
    {
        switching?.Kill();
        IsEditingDiscs = false;
        ShowSwitch(0);
        ShowUnitSide(true);
        discPanel?.SetActive(false);
    }

    private void ShowUnitSide(bool shown)
    {
        alphaChangePanel.Owner.SetActive(shown);
        posChangePanel.Owner.SetActive(shown);
    }

    /// <param name="share">0 is the unit's page, 1 the disc panel.</param>
    private void ShowSwitch(float share)
    {
        var smooth = share * share * (3 - 2 * share);
        alphaChangePanel.Alpha = 1 - smooth;
        Move(posChangePanel, float.Lerp(unitListStartPos, unitListEndPos, smooth));
        Move(ModelPanel, float.Lerp(modelStartPos, modelEndPos, share));
        discPanel?.GetOrAdd<AlphaGroup>().Alpha = smooth;
        Move(discPanel?.Find("PosChangePanel")?.Transform, Math.Abs(unitListEndPos) * (1 - smooth));

        static void Move(Transform? part, float x) => part?.LocalPosition = part.LocalPosition with { X = x };
    }
}
