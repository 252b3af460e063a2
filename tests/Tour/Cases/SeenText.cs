namespace Yorunami.Tour;

/// <summary>Where the characters of one text lie on the screen.</summary>
internal sealed class SeenText
{
    // A character's box has air around its ink.
    private const float Air = 0.1f;

    private readonly Sighting sighting;
    private readonly List<Rect> own;

    /// <param name="order">Its place in the drawing order.</param>
    public SeenText(Sighting sighting, int order)
    {
        (this.sighting, Order, Text) = (sighting, order, (Text)sighting.Graphic);
        own = Text.InkedBoxes().ConvertAll(box => box.Grown(-Air * Math.Min(box.Width, box.Height)));
        Seen = own.ConvertAll(box => box.Through(sighting.ToScreen).Intersect(sighting.Clip))
            .FindAll(box => box is { Width: > 0, Height: > 0 });
        Bounds = Around(Seen);
    }

    public Text Text { get; }
    public int Order { get; }

    /// <summary>What the masks leave of each character.</summary>
    public List<Rect> Seen { get; }

    public Rect Bounds { get; }

    public static bool Meet(Rect a, Rect b) => a.Intersect(b) is { Width: > 0, Height: > 0 };

    /// <summary>
    /// How far it leaves its own rectangle. One line may be higher than that, and a point has no room to leave.
    /// </summary>
    public float Overflow()
    {
        var (ink, box) = (Around(own), Text.Transform.Rect);
        var isOneLine = ink.Height < 1.5f * own.Max(character => character.Height);
        return Largest(Beyond(ink, box) * new Vector2(box.Width > 0 ? 1 : 0, box.Height > 0 && !isOneLine ? 1 : 0));
    }

    /// <summary>How much of it is clipped, in a direction in which it cannot be scrolled into sight.</summary>
    public float Cut()
    {
        var cut = Beyond(Around(own).Through(sighting.ToScreen), sighting.Clip);
        for (var thing = Text.Owner; thing is not null; thing = thing.Parent)
        {
            if (thing.Get<ScrollArea>() is { } list) cut *= new Vector2(list.Horizontal ? 0 : 1, list.Vertical ? 0 : 1);
            else if (thing.Get<IDragHandler>() is not null || thing.Get<AutoScrollText>() != null) return 0;
        }
        return Largest(cut);
    }

    public override string ToString()
    {
        var words = Text.Value.ReplaceLineEndings(" ");
        return $"\"{(words.Length > 24 ? words[..24] + "…" : words)}\" ({Looks.PathOf(Text)})";
    }

    private static Rect Around(List<Rect> boxes) => boxes is []
        ? default
        : boxes.Aggregate((a, b) => Rect.Between(Vector2.Min(a.Min, b.Min), Vector2.Max(a.Max, b.Max)));

    private static Vector2 Beyond(Rect inner, Rect outer) =>
        Vector2.Max(Vector2.Zero, Vector2.Max(outer.Min - inner.Min, inner.Max - outer.Max));

    private static float Largest(Vector2 lengths) => Math.Max(lengths.X, lengths.Y);
}
