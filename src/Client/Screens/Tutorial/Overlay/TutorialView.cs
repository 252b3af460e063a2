namespace Yorunami.Client;

/// <summary>The tutorial's overlay. Its mask takes every touch, also while it is clear, but for the one that is asked for.</summary>
public sealed partial class TutorialView : Component
{
    public const string UnionCard = "BattleUI/AllCont/SkillBar/CombinedSkillBar/ShowCont/item0";

    private static readonly Color Dark = Palette.Dim.WithAlpha(0.66f), Clear = Color.White.WithAlpha(0);
    private static readonly string[] UnionParts =
        [UnionCard + "/IconCont", "BattleUI/AllCont/SkillBar/EnergyCont", UnionCard + "/IconBg"];

    [Wired] public TutorialMask maskImg = null!;
    [Wired] public Button bgBtn = null!;
    [Wired] public SceneObject itemsParent = null!;
    [Wired] public AlphaGroup aside = null!;
    [Wired] public TutorialGuideView tutorialGuideView = null!;

    public TutorialViewController controller { get; private set; } = null!;

    /// <summary>The mask takes every touch, and no finger asks for one.</summary>
    public bool IsShut => maskImg is { IsRunning: true, Touchable: true } && !fingerPrefab.Owner.ActiveSelf;

    /// <summary>The object at that path below the UI container, shown or not.</summary>
    public static Transform? Find(string path) => SceneConstant.UIContainer.Find(path)?.Transform;

    public void SetViewTop() => Owner.BringToFront();

    public void SetMask(bool isShow, float posx = 0, float posy = 0)
    {
        maskImg.Transform.AnchoredPosition = new Vector2(posx, posy);
        maskImg.Owner.SetActive(isShow);
        if (isShow) SetViewTop();
    }

    public void SetMaskColorBlack() => maskImg.Color = Dark;

    public void SetMaskColorBlack(Color color) => maskImg.Color = color;

    public void SetMaskColorNull() => maskImg.Color = Clear;

    public void SetBgAction(Action act, bool autoDes)
    {
        ClearBgAction();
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
    }

    protected override void OnLateFrame()
    {
        FollowTarget();
        StandAside(IsMessageInTheWay() && !tutorialGuideView.Owner.ActiveSelf);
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
