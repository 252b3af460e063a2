namespace Yorunami.Client;

// The stand-in button, which lies over the one control that may be pressed and passes the press on.
public sealed partial class TutorialView
{
    [Wired] public Button curBtn = null!;
    [Wired] public TouchArea curBtnArea = null!;

    private Action? pressed;
    private Likeness? likeness;
    private bool wantsClone, hidesOriginal;

    public Transform curBtnRect => curBtn.Transform;

    /// <summary>The picture of the control above the mask.</summary>
    public SceneObject? cloneBtn => likeness?.Owner;

    /// <summary>A tap on <see cref="curBtn"/> would count now.</summary>
    public bool AwaitsPress => curBtn.Owner.IsActive;

    /// <summary>For the tutorial's battle, which takes the press as if it were not paused.</summary>
    /// <param name="targetBtn">None stands for what the finger points at.</param>
    public TutorialView SetBtn(Transform? targetBtn, Action? call, bool AutoDes)
    {
        if (targetBtn != null) target = new GuideTarget(targetBtn);
        return AskForPress(() =>
        {
            if (targetBtn?.Owner.Get<Button>() is { } button)
                TutorialBattleManage.Inst!.Unpaused(() => Safely(button.Clicked.Invoke));
            if (AutoDes) HideFingerAndCircal();
            call?.Invoke();
        });
    }

    /// <param name="autoHide">The control itself is not drawn while its picture is. It keeps its place and its state.</param>
    /// <param name="cloenBtn">The mask turns dark, and a picture of the control lies above it.</param>
    public TutorialView SetMaskBtn(Transform targetBtn, Action? call, bool AutoDes, bool autoHide, bool cloenBtn) =>
        SetMaskBtn(new GuideTarget(targetBtn), call, AutoDes, autoHide, cloenBtn);

    /// <summary>A control that is not there yet is waited for.</summary>
    public TutorialView ShowMaskBtnAndFinger(
        string path, Action? act, bool rot = true, float offsetx = 0, float offsety = 0, bool autoHide = true,
            bool cloneBtn = true)
    {
        var control = new GuideTarget(path);
        ShowFinger(control, rot, hasCircle: false, new Vector2(offsetx, offsety));
        return SetMaskBtn(control, act, hidesAfter: true, autoHide, cloneBtn);
    }

    /// <summary>What is asked for leads out of a screen, as the back key does everywhere else.</summary>
    public void AcceptBackKey() => curBtn.Get<TakesEsc>()!.Enabled = true;

    private static void Operate(SceneObject control)
    {
        if (ButtonOf(control) is { } button) button.Clicked.Invoke();
        else control.Get<Toggle>()?.IsOn = true;
    }

    private static Button? ButtonOf(SceneObject control) => control.Get<Button>() ?? GameUtilTool.getAllChildren(control)
        .FirstOrDefault(part => part.Get<Button>() != null
            && part.Get<Graphic>() is { IsRunning: true, Touchable: true })?.Get<Button>()
        ?? control.GetInTree<Button>();

    // Whatever becomes of the control's own work, the guide must go on: its mask lets nothing else through.
    private void Safely(Action press)
    {
        try
        {
            press();
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, this);
        }
    }

    private TutorialView SetMaskBtn(GuideTarget control, Action? call, bool hidesAfter, bool autoHide, bool isCloned)
    {
        SetViewTop();
        (target, isLit, wantsClone, hidesOriginal) = (control, isCloned, isCloned, autoHide);
        return AskForPress(() =>
        {
            // The press may start the next request, so this one is cleared away first.
            var pressedControl = control.Control!.Owner;
            (isLit, hidesOriginal) = (false, false);
            DropLikeness();
            SetMaskColorNull();
            if (hidesAfter) HideFingerAndCircal();
            Safely(() => Operate(pressedControl));
            if (!IsGone) call?.Invoke();
        });
    }

    private TutorialView AskForPress(Action onPress)
    {
        (pressed, curBtn.Get<TakesEsc>()!.Enabled) = (onPress, false);
        Subject.Set(curBtn.Owner, onPress);
        FollowTarget();
        return this;
    }

    private void OnProxyClicked()
    {
        if (AwaitsPress && target?.Area is not null) pressed?.Invoke();
    }

    /// <param name="lit">All that is lit takes the press, also what hangs out of the control.</param>
    private void FollowWithProxy(Rect? area, Rect? lit)
    {
        curBtn.Owner.SetActive(pressed is not null && area is not null);
        if (area is not null) CoverControl(area.Value, lit ?? area.Value.Grown(SpotMargin));

        var pictured = wantsClone && area is not null ? target!.Control!.Owner : null;
        if (!ReferenceEquals(likeness?.Original, pictured)) DropLikeness();
        if (pictured is not null) likeness ??= Likeness.Of(pictured, curBtn.Owner, hidesOriginal);
    }

    private void CoverControl(Rect area, Rect reach)
    {
        Cover(curBtnRect, area);
        curBtnArea.Transform.SetOffsets(reach.Min - area.Min, reach.Max - area.Max);
    }

    private void DropLikeness()
    {
        likeness?.Owner.DestroyNow();
        likeness = null;
    }
}
