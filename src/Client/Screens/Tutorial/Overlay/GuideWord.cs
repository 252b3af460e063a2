namespace Yorunami.Client;

/// <summary>
/// The unit Minamo, who speaks to the player in the tutorial, as a portrait with a speech bubble. The target is the thing that
/// she speaks about.
/// </summary>
public sealed class GuideWord : Component
{
    private const string Speaker = "Units/UM_minamo/minamo";

    private const float GapToTargetAndHand = 26, GapToScreenEdge = 20;

    // Minamo's head rises this far above the bubble. The same room is kept free below the bubble.
    private const float HeadRoom = 24;

    private const float PortraitAndMargins = 196, NarrowestText = 200;
    private const float TextHeightInTemplate = 66;

    [Wired] public Text label = null!;

    /// <summary>
    /// An invisible copy of the label, by which the text is measured. The label itself types its text letter by letter.
    /// </summary>
    [Wired] public Text ruler = null!;

    [Wired] public Transform bubble = null!;
    [Wired] public SceneObject stand = null!;

    private Figure? figure;

    private (Vector2 Min, Vector2 Max)? offsetsInTemplate;

    private bool isPlaced;

    /// <summary>
    /// How far above the middle of the screen the speech bubble is if nothing is in the way there, or null if the bubble can be
    /// anywhere. In a battle, this keeps the bubble away from the fighters in the middle.
    /// </summary>
    public float? PreferredY { get; set; }

    /// <summary>The words in the speech bubble, or null to hide it.</summary>
    public string? Words
    {
        get;
        set
        {
            field = value;
            isPlaced = false;
            Owner.SetActive(false);
        }
    }

    /// <summary>
    /// If the target moves, the portrait and the bubble stay where they are, so that the player can read. They only move when
    /// they would cover the target or the pointing hand.
    /// </summary>
    /// <param name="target">Null if the target isn't shown. Then the bubble isn't shown either.</param>
    public void StandBeside(Rect? target, Rect? hand)
    {
        Owner.SetActive(Words is not null && target is not null);
        if (Words is null || target is not { } targetArea) return;

        var targetAndHand = targetArea;
        if (hand is { } handArea)
            targetAndHand = Rect.Between(Vector2.Min(targetArea.Min, handArea.Min), Vector2.Max(targetArea.Max, handArea.Max));
        if (isPlaced && !AreaAt(Transform.AnchoredPosition).Overlaps(targetAndHand)) return;

        label.Value = Words;
        ruler.Value = Words;
        Transform.Width = PortraitAndMargins + Math.Max(NarrowestText, MathF.Ceiling(ruler.PreferredWidth));
        FitBubbleToText();
        var eyeCatcher = hand ?? targetArea;
        Transform.AnchoredPosition = PlaceBeside(targetAndHand, levelWith: eyeCatcher);
        isPlaced = true;
    }

    // When the scene changes, the figure loses its picture, but the overlay stays. So the figure may have to be made anew.
    protected override void OnEnabled()
    {
        if (figure?.Art != null) return;
        GameUtilTool.ClearChild(stand);
        figure = ResoucesManage.LoadPrefab(Speaker, stand)?.GetInTree<Figure>();
    }

    private void FitBubbleToText()
    {
        offsetsInTemplate ??= (bubble.OffsetMin, bubble.OffsetMax);
        var (min, max) = offsetsInTemplate.Value;
        var inset = new Vector2(0, Math.Max(0, TextHeightInTemplate - ruler.PreferredHeight) / 2);
        bubble.SetOffsets(min + inset, max - inset);
    }

    private Vector2 PlaceBeside(Rect targetAndHand, Rect levelWith)
    {
        if (PreferredY is { } y && !AreaAt(new Vector2(0, y)).Overlaps(targetAndHand)) return new Vector2(0, y);

        var leastDistance = (targetAndHand.Size + Transform.Size) / 2 + new Vector2(GapToTargetAndHand);
        var greatestShift = (Canvas.Size - Transform.Size) / 2 - new Vector2(GapToScreenEdge, GapToScreenEdge + HeadRoom);

        var towardsMiddle = new Vector2(targetAndHand.Centre.X > 0 ? -1 : 1, targetAndHand.Centre.Y > 0 ? -1 : 1);
        var beside = new Vector2(targetAndHand.Centre.X + towardsMiddle.X * leastDistance.X, levelWith.Centre.Y);
        var aboveOrBelow =
            new Vector2(targetAndHand.Centre.X, targetAndHand.Centre.Y + towardsMiddle.Y * (leastDistance.Y + HeadRoom));
        ReadOnlySpan<Vector2> wishes = [beside, aboveOrBelow];
        foreach (var wish in wishes)
        {
            var place = Vector2.Clamp(wish, -greatestShift, greatestShift);
            if (!AreaAt(place).Overlaps(targetAndHand)) return place;
        }

        // Neither place is free, so the opposite corner has to do.
        return towardsMiddle * greatestShift;
    }

    private Rect AreaAt(Vector2 centre) => Rect.Between(centre - Transform.Size / 2, centre + Transform.Size / 2);
}
