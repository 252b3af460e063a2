namespace Yorunami.Client;

// The press for which a guide asks. Only one control may be pressed. An invisible button lies over it, and passes the press on.
public sealed partial class TutorialView
{
    [Wired] public Button curBtn = null!;
    [Wired] public TouchArea curBtnArea = null!;

    private Action? onPress;
    private Likeness? likeness;
    private bool wantsClone, hidesOriginal;

    public Transform curBtnRect => curBtn.Transform;

    /// <summary>The picture of the control that is shown above the mask, or null.</summary>
    public SceneObject? cloneBtn => likeness?.Owner;

    public bool AwaitsPress => curBtn.Owner.IsActive;

    /// <summary>Asks for a press in the tutorial's battle. The battle accepts the press even while it is stopped.</summary>
    /// <param name="targetBtn">The control to press, or null for the place at which the hand points.</param>
    /// <param name="AutoDes">Whether the press hides the hand.</param>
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

    /// <summary>Asks the player to press a control, while the mask keeps all other touches away.</summary>
    /// <param name="AutoDes">Whether the press hides the hand.</param>
    /// <param name="autoHide">
    /// Whether the control is hidden while its picture is shown. The control keeps its place and its state.
    /// </param>
    /// <param name="cloenBtn">Whether the mask turns dark, with a picture of the control above it.</param>
    public TutorialView SetMaskBtn(Transform targetBtn, Action? call, bool AutoDes, bool autoHide, bool cloenBtn) =>
        SetMaskBtn(new GuideTarget(targetBtn), call, AutoDes, autoHide, cloenBtn);

    /// <summary>Points at a control with the hand, and asks for a press on it. The control may appear only later.</summary>
    /// <param name="rot">Whether the hand should come from above.</param>
    public TutorialView ShowMaskBtnAndFinger(
        string path, Action? act, bool rot = true, float offsetx = 0, float offsety = 0, bool autoHide = true,
            bool cloneBtn = true)
    {
        var control = new GuideTarget(path);
        ShowFinger(control, rot, hasCircle: false, new Vector2(offsetx, offsety));
        return SetMaskBtn(control, act, hidesAfter: true, autoHide, cloneBtn);
    }

    /// <summary>
    /// Lets the back key do the press. This is for a control that leads out of a screen, as the back key does everywhere else.
    /// </summary>
    public void AcceptBackKey() => curBtn.Get<TakesEsc>()!.Enabled = true;

    private static void Operate(SceneObject control)
    {
        if (ButtonOf(control) is { } button) button.Clicked.Invoke();
        else control.Get<Toggle>()?.IsOn = true;
    }

    private static Button? ButtonOf(SceneObject control)
    {
        if (control.Get<Button>() is { } own) return own;

        var touchable = GameUtilTool.getAllChildren(control).FirstOrDefault(IsTouchableButton);
        return touchable?.Get<Button>() ?? control.GetInTree<Button>();
    }

    private static bool IsTouchableButton(SceneObject part) =>
        part.Get<Button>() != null && part.Get<Graphic>() is { IsRunning: true, Touchable: true };

    // If the press fails, the guide must go on all the same, because its mask lets no other press through.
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

    private TutorialView SetMaskBtn(GuideTarget toPress, Action? call, bool hidesAfter, bool autoHide, bool isCloned)
    {
        SetViewTop();
        target = toPress;
        isDark = isCloned;
        wantsClone = isCloned;
        hidesOriginal = autoHide;
        return AskForPress(() =>
        {
            var pressedControl = toPress.Control!.Owner;
            RemoveDarknessAndLikeness();
            if (hidesAfter) HideFingerAndCircal();

            // This comes after the clean-up, because it may already ask for the next press.
            Safely(() => Operate(pressedControl));
            if (!IsGone) call?.Invoke();
        });
    }

    private void RemoveDarknessAndLikeness()
    {
        isDark = false;
        hidesOriginal = false;
        DropLikeness();
        SetMaskColorNull();
    }

    private TutorialView AskForPress(Action act)
    {
        onPress = act;
        curBtn.Get<TakesEsc>()!.Enabled = false;

        // When a button's subject changes, the button ignores presses for a moment. So a press doesn't count until the player can
        // have seen the new request.
        Subject.Set(curBtn.Owner, act);
        FollowTarget();
        return this;
    }

    private void OnProxyClicked()
    {
        if (AwaitsPress && target?.Area is not null) onPress?.Invoke();
    }

    // The whole lit spot takes the press, even outside the control.
    private void FollowWithButton(Rect? area, Rect? litSpot)
    {
        curBtn.Owner.SetActive(onPress is not null && area is not null);
        if (area is not null) CoverControl(area.Value, litSpot ?? area.Value.Grown(SpotMargin));

        var pictured = wantsClone && area is not null ? target!.Control!.Owner : null;

        // A comparison with != would miss a destroyed control, because that equals null.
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
