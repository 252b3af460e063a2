namespace Yorunami.Client;

/// <summary>
/// The tutorial's overlay. Its mask takes every touch, also while it is clear, but for the one that is asked for.
/// </summary>
public sealed partial class TutorialView : Component
{
    public const string UnionCard = "BattleUI/AllCont/SkillBar/CombinedSkillBar/ShowCont/item0";

    /// <summary>A box that the guide expects is pointed at within this time, and must not be cancelled before.</summary>
    private const float SecondsToClaimABox = 0.6f;

    /// <summary>Maps and lists reach under the bars of a window that has other proportions.</summary>
    private const float BeyondTheScreen = 10000;

    private static readonly Color Dark = Palette.Dim.WithAlpha(0.66f), Clear = Color.White.WithAlpha(0);
    private static readonly string[] UnionParts =
        [UnionCard + "/IconCont", "BattleUI/AllCont/SkillBar/EnergyCont", UnionCard + "/IconBg"];

    [Wired] public TutorialMask maskImg = null!;
    [Wired] public Button bgBtn = null!;
    [Wired] public SceneObject itemsParent = null!;
    [Wired] public AlphaGroup aside = null!;
    [Wired] public TutorialGuideView tutorialGuideView = null!;
    [Wired] public TutorialWatchdog watchdog = null!;

    private float secondsInTheWay;

    public TutorialViewController controller { get; private set; } = null!;

    /// <summary>It is out of sight and lets touches through, for a message box.</summary>
    public bool IsAside => !maskImg.Touchable;

    /// <summary>The object at that path below the UI container, shown or not.</summary>
    public static Transform? Find(string path) => SceneConstant.UIContainer.Find(path)?.Transform;

    public void SetViewTop() => Owner.BringToFront();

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

    public void SetBgAction(Action act, bool autoDes)
    {
        ClearBgAction();
        Subject.Set(bgBtn.Owner, act);
        bgBtn.Clicked.Add(() =>
        {
            if (autoDes) ClearBgAction();
            act();
        });
    }

    public void ClearBgAction() => bgBtn.Clicked.RemoveAll();

    /// <summary>Shows that object above the mask, until the finger is hidden.</summary>
    public SceneObject CloneObj(string path) => Likeness.Of(Find(path)!.Owner, itemsParent, hidesOriginal: false).Owner;

    public void HideCSkill() => ShowUnionParts(false);

    public void ShowCSkill() => ShowUnionParts(true);

    protected override void OnCreated()
    {
        controller = TutorialViewController.Inst;
        controller.Init(this);
        maskImg?.TouchMargin = BeyondTheScreen;
    }

    protected override void OnLateFrame()
    {
        FollowTarget();
        var isInTheWay = IsMessageInTheWay() && !tutorialGuideView.Owner.ActiveSelf;
        secondsInTheWay = isInTheWay ? secondsInTheWay + Clock.UnscaledDelta : 0;
        StandAside(secondsInTheWay > SecondsToClaimABox);
    }

    private static void ShowUnionParts(bool isShown)
    {
        foreach (var path in UnionParts) Find(path)?.Owner.SetActive(isShown);
    }

    // A box that the guide did not expect lies below the mask, where nobody could answer it.
    private bool IsMessageInTheWay() =>
        !MessageBoxManage.IsNUll && MessageBoxManage.GetInstance() is { showData: not null, Box.Owner: { IsActive: true } box }
        && target?.Control?.Owner.IsWithin(box) != true;

    private void StandAside(bool isAside)
    {
        aside.Alpha = isAside ? 0 : 1;
        maskImg.Touchable = curBtnArea.Touchable = !isAside;
    }
}
