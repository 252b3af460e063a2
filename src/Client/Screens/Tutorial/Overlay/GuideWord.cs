namespace Yorunami.Client;

/// <summary>The guide's portrait and bubble. They stand near what is meant, and hide neither it nor the finger.</summary>
public sealed class GuideWord : Component
{
    private const string Guide = "Units/UM_minamo/minamo";
    private const float Clearance = 26, Edge = 20, PortraitAndMargins = 196, NarrowestText = 200, HeadRoom = 24,
        RoomForWords = 66;

    [Wired] public Text label = null!;

    /// <summary>Unseen. It has the whole width of words that the label is still typing.</summary>
    [Wired] public Text ruler = null!;

    [Wired] public Transform bubble = null!;
    [Wired] public SceneObject stand = null!;

    private Figure? figure;
    private (Vector2 Min, Vector2 Max)? fullBubble;
    private bool isPlaced;

    /// <summary>The height that it keeps to if it can: in a battle the middle of the screen belongs to the fighters.</summary>
    public float? Row { get; set; }

    public string? Words
    {
        get;
        set
        {
            (field, isPlaced) = (value, false);
            Owner.SetActive(false);
        }
    }

    /// <summary>It keeps its place for as long as that hides nothing, so that it can be read while the target settles.</summary>
    public void StandBeside(Rect? target, Rect? hand)
    {
        Owner.SetActive(Words is not null && target is not null);
        if (Words is null || target is not { } meant) return;

        var busy = hand is { } reach ? Rect.Between(Vector2.Min(meant.Min, reach.Min), Vector2.Max(meant.Max, reach.Max)) : meant;
        if (isPlaced && !AreaAt(Transform.AnchoredPosition).Overlaps(busy)) return;
        label.Value = ruler.Value = Words;
        Transform.Width = PortraitAndMargins + Math.Max(NarrowestText, MathF.Ceiling(ruler.PreferredWidth));
        FitBubble();
        (Transform.AnchoredPosition, isPlaced) = (PlaceBeside(busy, hand ?? meant), true);
    }

    // The overlay outlives scenes, and a figure's art does not.
    protected override void OnEnabled()
    {
        if (figure?.Art != null) return;
        GameUtilTool.ClearChild(stand);
        figure = ResoucesManage.LoadPrefab(Guide, stand)?.GetInTree<Figure>();
    }

    // A single line gets a lower bubble, level with the portrait's middle.
    private void FitBubble()
    {
        fullBubble ??= (bubble.OffsetMin, bubble.OffsetMax);
        var (min, max) = fullBubble.Value;
        var inset = new Vector2(0, Math.Max(0, RoomForWords - ruler.PreferredHeight) / 2);
        bubble.SetOffsets(min + inset, max - inset);
    }

    private Vector2 PlaceBeside(Rect busy, Rect eyeCatcher)
    {
        if (Row is { } row && !AreaAt(new Vector2(0, row)).Overlaps(busy)) return new Vector2(0, row);
        var apart = (busy.Size + Transform.Size) / 2 + new Vector2(Clearance);
        var limit = (Canvas.Size - Transform.Size) / 2 - new Vector2(Edge, Edge + HeadRoom);
        var inwards = new Vector2(busy.Centre.X > 0 ? -1 : 1, busy.Centre.Y > 0 ? -1 : 1);
        ReadOnlySpan<Vector2> places =
        [
            new(busy.Centre.X + inwards.X * apart.X, eyeCatcher.Centre.Y),
            new(busy.Centre.X, busy.Centre.Y + inwards.Y * (apart.Y + HeadRoom)),
        ];
        foreach (var wish in places)
            if (Vector2.Clamp(wish, -limit, limit) is var place && !AreaAt(place).Overlaps(busy)) return place;
        return inwards * limit;
    }

    private Rect AreaAt(Vector2 centre) => Rect.Between(centre - Transform.Size / 2, centre + Transform.Size / 2);
}
