namespace Yorunami.Client;

/// <summary>
/// The tutorial's overlay. Its mask catches all touches, even while it can't be seen, except for the press for which a guide
/// asks.
/// </summary>
public sealed partial class TutorialView : Component
{
    public const string UnionCard = "BattleUI/AllCont/SkillBar/CombinedSkillBar/ShowCont/item0";

    // How long the overlay covers a new message box. If the guide hasn't pointed at the box by then, the overlay makes way.
    private const float SecondsUntilAside = 0.6f;

    // How far beyond the game's screen the mask catches touches. A window with other proportions has empty bars beside the
    // screen. Maps and lists reach under these bars, and could be touched there.
    private const float BeyondTheScreen = 10000;

    private static readonly Color Dark = Palette.Dim.WithAlpha(0.66f), Clear = Color.White.WithAlpha(0);
    private static readonly string[] UnionParts =
        [UnionCard + "/IconCont", "BattleUI/AllCont/SkillBar/EnergyCont", UnionCard + "/IconBg"];

    [Wired] public TutorialMask maskImg = null!;
    [Wired] public Button bgBtn = null!;
    [Wired] public SceneObject itemsParent = null!;

    /// <summary>All that the overlay shows. It is invisible while <see cref="IsAside"/> is true.</summary>
    [Wired] public AlphaGroup contents = null!;

    [Wired] public TutorialGuideView tutorialGuideView = null!;
    [Wired] public TutorialWatchdog watchdog = null!;

    private float secondsWithMessageInTheWay;

    public TutorialViewController controller { get; private set; } = null!;

    /// <summary>
    /// Whether the overlay is invisible and lets touches through, because the player has to answer a message box.
    /// </summary>
    public bool IsAside => !maskImg.Touchable;

    /// <summary>The object with this path below the UI container, even if it is hidden, or null if there is none.</summary>
    public static Transform? Find(string path) => SceneConstant.UIContainer.Find(path)?.Transform;

    public void SetViewTop() => Owner.BringToFront();

    /// <param name="posx">How far the mask is shifted, which uncovers a part of the screen for touches.</param>
    public void SetMask(bool isShow, float posx = 0, float posy = 0)
    {
        maskImg.Transform.AnchoredPosition = new Vector2(posx, posy);
        maskImg.TouchMargin = (posx, posy) == (0, 0) ? BeyondTheScreen : 0;
        maskImg.Owner.SetActive(isShow);
        if (isShow) SetViewTop();
    }

    public void SetMaskColorBlack() => maskImg.Color = Dark;

    public void SetMaskColorBlack(Color color) => maskImg.Color = color;

    public void SetMaskColorNull() => maskImg.Color = Clear;

    /// <summary>Sets the action that a tap on the mask calls.</summary>
    /// <param name="autoDes">Whether only the first tap calls it.</param>
    public void SetBgAction(Action act, bool autoDes)
    {
        ClearBgAction();

        // When a button's subject changes, the button ignores taps for a moment. So a tap that was still meant for the last
        // action doesn't call the new action.
        Subject.Set(bgBtn.Owner, act);
        bgBtn.Clicked.Add(() =>
        {
            if (autoDes) ClearBgAction();
            act();
        });
    }

    public void ClearBgAction() => bgBtn.Clicked.RemoveAll();

    /// <summary>Shows a picture of an object above the mask, until the guide's pointing hand is hidden.</summary>
    public SceneObject CloneObj(string path) => Likeness.Of(Find(path)!.Owner, itemsParent, hidesOriginal: false).Owner;

    /// <summary>Hides the card and the gauge of the union skill. It isn't about a unit's skill C, in spite of the name.</summary>
    public void HideCSkill() => ShowUnionParts(false);

    public void ShowCSkill() => ShowUnionParts(true);

    protected override void OnCreated()
    {
        controller = TutorialViewController.Inst;
        controller.Init(this);

        // The mask is missing only if the overlay was made without its template, as tests do.
        maskImg?.TouchMargin = BeyondTheScreen;
    }

    protected override void OnLateFrame()
    {
        FollowTarget();

        // While the guide's pages are open, the overlay stays. The player can close the pages first, and then answer the box.
        var isInTheWay = IsMessageInTheWay() && !tutorialGuideView.Owner.ActiveSelf;
        secondsWithMessageInTheWay = isInTheWay ? secondsWithMessageInTheWay + Clock.UnscaledDelta : 0;
        StandAside(secondsWithMessageInTheWay > SecondsUntilAside);
    }

    private static void ShowUnionParts(bool isShown)
    {
        foreach (var path in UnionParts) Find(path)?.Owner.SetActive(isShown);
    }

    // The player can't answer a box that lies below the mask, unless the guide points at one of its buttons.
    private bool IsMessageInTheWay()
    {
        if (MessageBoxManage.IsNUll) return false;

        var boxes = MessageBoxManage.GetInstance();
        if (boxes.showData is null || boxes.Box?.Owner is not { IsActive: true } box) return false;

        var isPointedAt = target?.Control?.Owner.IsWithin(box) == true;
        return !isPointedAt;
    }

    private void StandAside(bool isAside)
    {
        contents.Alpha = isAside ? 0 : 1;
        maskImg.Touchable = !isAside;
        curBtnArea.Touchable = !isAside;
    }
}
