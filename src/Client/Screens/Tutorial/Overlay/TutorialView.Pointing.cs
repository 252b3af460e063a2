namespace Yorunami.Client;

// Finger, circle, the lit spot and the guide's word.
public sealed partial class TutorialView
{
    private const float SpotMargin = 7;

    private static readonly Vector2 SmallestSpot = new(62, 46), SpotOfAMark = new(124, 62);

    [Wired] public Transform fingerPrefab = null!;
    [Wired] public HandleEffect hand = null!;
    [Wired] public Transform circalEffect = null!;
    [Wired] public Transform spot = null!;
    [Wired] public GuideWord word = null!;

    private GuideTarget? target, circled, framed;
    private Vector2 fingerOffset, circleOffset;
    private bool hasFinger, isFingerTurned, isLit, isSnug;
    private float spaceAbove, spaceBelow;

    /// <param name="arrawUp">The hand is turned and comes from above. Where it has no room, it takes the other side.</param>
    public TutorialView ShowFinger(Transform targetBtn, bool arrawUp, bool exCircal, float offsetx = 0, float offsety = 0) =>
        ShowFinger(new GuideTarget(targetBtn), arrawUp, exCircal, new Vector2(offsetx, offsety));

    /// <param name="targetBtn">X and Y are its middle.</param>
    public TutorialView ShowFinger(Rect targetBtn, bool arrawUp, bool exCircal)
    {
        var area = Rect.Between(targetBtn.Min - targetBtn.Size / 2, targetBtn.Min + targetBtn.Size / 2);
        return ShowFinger(new GuideTarget(area), arrawUp || isFingerTurned, exCircal, Vector2.Zero);
    }

    public void ShowCircalEffect(Transform targetBtn, float offsetx = 0, float offsety = 0)
    {
        (circled, circleOffset) = (new GuideTarget(targetBtn), new Vector2(offsetx, offsety));
        FollowTarget();
    }

    /// <summary>Darkens all but what the finger or the circle shows, until they are hidden.</summary>
    /// <param name="snug">For a small thing with close neighbours.</param>
    /// <param name="above">How far a tag of it stands out there, as a caption may below it.</param>
    public TutorialView LightSpot(bool snug = false, float above = 0, float below = 0)
    {
        (isLit, isSnug, spaceAbove, spaceBelow) = (true, snug, above, below);
        FollowTarget();
        return this;
    }

    /// <summary>The same around what is drawn larger than the control that it belongs to.</summary>
    public TutorialView LightSpotAround(string path)
    {
        framed = new GuideTarget(path);
        return LightSpot();
    }

    /// <summary>The guide says this beside the finger or the circle, until they are hidden.</summary>
    public TutorialView Say(string? words, float? row = null)
    {
        (word.Words, word.Row) = (words, row);
        FollowTarget();
        return this;
    }

    public void HideFingerAndCircal()
    {
        if (isLit) SetMaskColorNull();
        (target, circled, framed, pressed, word.Words) = (null, null, null, null, null);
        (hasFinger, isLit, isSnug, wantsClone, spaceAbove, spaceBelow) = (false, false, false, false, 0, 0);
        GameUtilTool.ClearChild(itemsParent);
        FollowTarget();
    }

    private static void Cover(Transform cover, Rect area) => (cover.AnchoredPosition, cover.Size) = (area.Centre, area.Size);

    private TutorialView ShowFinger(GuideTarget at, bool isTurned, bool hasCircle, Vector2 offset)
    {
        (target, hasFinger, isFingerTurned, fingerOffset) = (at, true, isTurned, offset);
        if (hasCircle) (circled, circleOffset) = (at, Vector2.Zero);
        FollowTarget();
        return this;
    }

    private void FollowTarget()
    {
        var (area, circle) = (target?.Area, circled?.Place);
        fingerPrefab.Owner.SetActive(hasFinger && area is not null);
        circalEffect.Owner.SetActive(circle is not null);
        if (area is not null) hand.PointAt(framed?.Area ?? area.Value, isFingerTurned, fingerOffset);
        if (circle is not null) circalEffect.AnchoredPosition = circle.Value.Centre + circleOffset;
        var meant = framed?.Area ?? area ?? circle;
        Rect? around = meant is null ? null : SpotAround(meant.Value);
        FollowWithSpot(isLit ? around : null);
        FollowWithProxy(area, isLit ? around : null);
        word.StandBeside(around, fingerPrefab.Owner.ActiveSelf ? hand.Reach : null);
    }

    private Rect SpotAround(Rect area)
    {
        var whole = Rect.Between(area.Min - new Vector2(0, spaceBelow), area.Max + new Vector2(0, spaceAbove)).Grown(SpotMargin);
        if (isSnug) return whole;
        var half = Vector2.Max(whole.Size, hasFinger ? SmallestSpot : SpotOfAMark) / 2;
        return Rect.Between(whole.Centre - half, whole.Centre + half);
    }

    private void FollowWithSpot(Rect? area)
    {
        // Around nothing, the dark would only puzzle.
        if (area is null && spot.Owner.ActiveSelf) SetMaskColorNull();
        spot.Owner.SetActive(area is not null);
        maskImg.Hole = area;
        if (area is null) return;
        Cover(spot, area.Value);
        SetMaskColorBlack();
    }
}
