namespace Yorunami.Client;

public sealed partial class TutorialView
{
    private const float SpotMargin = 7;

    // Without the hand, the spot leaves room for the ring.
    private static readonly Vector2 LeastSpotWithHand = new(62, 46), LeastSpotWithoutHand = new(124, 62);

    [Wired] public Transform fingerPrefab = null!;
    [Wired] public HandleEffect hand = null!;
    [Wired] public Transform circalEffect = null!;
    [Wired] public Transform spot = null!;
    [Wired] public GuideWord word = null!;

    private GuideTarget? target, circled;
    private GuideTarget? litPicture;
    private Vector2 fingerOffset, circleOffset;
    private bool hasFinger, isFingerTurned;

    private bool isDark, isSnug;

    private float litAbove, litBelow;

    /// <param name="arrawUp">
    /// Whether the hand should come from above, and not from below. If there is no room for the hand on this side, it comes from
    /// the other side.
    /// </param>
    /// <param name="exCircal">Whether there is also a ring around the control.</param>
    public TutorialView ShowFinger(Transform targetBtn, bool arrawUp, bool exCircal, float offsetx = 0, float offsety = 0) =>
        ShowFinger(new GuideTarget(targetBtn), arrawUp, exCircal, new Vector2(offsetx, offsety));

    /// <param name="targetBtn">The area. Here X and Y are those of the area's middle, and not of its corner.</param>
    /// <param name="arrawUp">True lets the hand come from above. False leaves it on the side where it was.</param>
    public TutorialView ShowFinger(Rect targetBtn, bool arrawUp, bool exCircal)
    {
        var area = Rect.Between(targetBtn.Min - targetBtn.Size / 2, targetBtn.Min + targetBtn.Size / 2);
        return ShowFinger(new GuideTarget(area), arrawUp || isFingerTurned, exCircal, Vector2.Zero);
    }

    public void ShowCircalEffect(Transform targetBtn, float offsetx = 0, float offsety = 0)
    {
        circled = new GuideTarget(targetBtn);
        circleOffset = new Vector2(offsetx, offsety);
        FollowTarget();
    }

    /// <summary>
    /// Darkens the screen except for the target of the hand or the ring, until the hand and the ring are hidden.
    /// </summary>
    /// <param name="snug">
    /// Whether the lit spot is only as large as the target. This is for a target close to other things.
    /// </param>
    /// <param name="above">How much is lit above the target too, for example because the target has a tag there.</param>
    /// <param name="below">How much is lit below the target too, for example because the target has a caption there.</param>
    public TutorialView LightSpot(bool snug = false, float above = 0, float below = 0)
    {
        isDark = true;
        isSnug = snug;
        litAbove = above;
        litBelow = below;
        FollowTarget();
        return this;
    }

    /// <summary>
    /// Darkens the screen except for this object, until the hand is hidden. The object is a control's picture that is larger than
    /// the control itself.
    /// </summary>
    public TutorialView LightSpotAround(string path)
    {
        litPicture = new GuideTarget(path);
        return LightSpot();
    }

    /// <summary>
    /// Shows a speech bubble beside the target of the hand or the ring, until the hand and the ring are hidden.
    /// </summary>
    /// <param name="preferredY">How far above the middle of the screen the bubble is, if nothing is in the way there.</param>
    public TutorialView Say(string? words, float? preferredY = null)
    {
        word.Words = words;
        word.PreferredY = preferredY;
        FollowTarget();
        return this;
    }

    /// <summary>Hides the hand, the ring, the lit spot and the speech bubble, and asks for no press any more.</summary>
    public void HideFingerAndCircal()
    {
        if (isDark) SetMaskColorNull();
        target = null;
        circled = null;
        litPicture = null;
        onPress = null;
        word.Words = null;
        hasFinger = false;
        isDark = false;
        isSnug = false;
        wantsClone = false;
        litAbove = 0;
        litBelow = 0;
        GameUtilTool.ClearChild(itemsParent);
        FollowTarget();
    }

    private static void Cover(Transform cover, Rect area)
    {
        cover.AnchoredPosition = area.Centre;
        cover.Size = area.Size;
    }

    private TutorialView ShowFinger(GuideTarget at, bool isTurned, bool hasCircle, Vector2 offset)
    {
        target = at;
        hasFinger = true;
        isFingerTurned = isTurned;
        fingerOffset = offset;
        if (hasCircle)
        {
            circled = at;
            circleOffset = Vector2.Zero;
        }

        FollowTarget();
        return this;
    }

    private void FollowTarget()
    {
        var area = target?.Area;

        // The ring may be around a mark that lights up only later.
        var circle = circled?.AreaEvenIfHidden;
        fingerPrefab.Owner.SetActive(hasFinger && area is not null);
        circalEffect.Owner.SetActive(circle is not null);
        if (area is not null) hand.PointAt(litPicture?.Area ?? area.Value, isFingerTurned, fingerOffset);
        if (circle is not null) circalEffect.AnchoredPosition = circle.Value.Centre + circleOffset;

        var pointedAt = litPicture?.Area ?? area ?? circle;
        Rect? spotArea = pointedAt is null ? null : SpotAround(pointedAt.Value);
        var litArea = isDark ? spotArea : null;
        FollowWithSpot(litArea);
        FollowWithButton(area, litArea);

        // The speech bubble keeps away from the whole spot, even if the spot isn't lit.
        word.StandBeside(spotArea, fingerPrefab.Owner.ActiveSelf ? hand.Reach : null);
    }

    private Rect SpotAround(Rect area)
    {
        var whole = Rect.Between(area.Min - new Vector2(0, litBelow), area.Max + new Vector2(0, litAbove)).Grown(SpotMargin);
        if (isSnug) return whole;
        var half = Vector2.Max(whole.Size, hasFinger ? LeastSpotWithHand : LeastSpotWithoutHand) / 2;
        return Rect.Between(whole.Centre - half, whole.Centre + half);
    }

    private void FollowWithSpot(Rect? area)
    {
        // While the target isn't shown, a dark screen would only puzzle the player.
        if (area is null && spot.Owner.ActiveSelf) SetMaskColorNull();
        spot.Owner.SetActive(area is not null);
        maskImg.Hole = area;
        if (area is null) return;
        Cover(spot, area.Value);
        SetMaskColorBlack();
    }
}
