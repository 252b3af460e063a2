namespace Yorunami.Tour;

/// <summary>Where the characters of one text lie on the screen.</summary>
internal sealed class SeenText
{
    // The share of a character's box that is empty at each edge.
    private const float Air = 0.1f;

    private readonly Sighting sighting;

    // The boxes of the characters, in the text's own coordinates.
    private readonly List<Rect> characters;

    /// <param name="order">The text's place in the drawing order.</param>
    public SeenText(Sighting sighting, int order)
    {
        this.sighting = sighting;
        Order = order;
        Text = (Text)sighting.Graphic;
        characters = Text.InkedBoxes().ConvertAll(box => box.Grown(-Air * Math.Min(box.Width, box.Height)));
        Seen = characters.ConvertAll(box => box.Through(sighting.ToScreen).Intersect(sighting.Clip))
            .FindAll(box => box is { Width: > 0, Height: > 0 });
        Bounds = Around(Seen);
    }

    public Text Text { get; }
    public int Order { get; }

    /// <summary>The parts of the screen where characters are visible.</summary>
    public List<Rect> Seen { get; }

    /// <summary>The rectangle around all that is visible of the text.</summary>
    public Rect Bounds { get; }

    public static bool Meet(Rect a, Rect b) => a.Intersect(b) is { Width: > 0, Height: > 0 };

    /// <summary>How far the characters run out of the text's own rectangle, in its units.</summary>
    public float Overflow()
    {
        var ink = Around(characters);
        var box = Text.Transform.Rect;
        var beyond = Beyond(ink, box);

        // A side of no length sets no limit, and a single line may be higher than its box.
        var isOneLine = ink.Height < 1.5f * characters.Max(character => character.Height);
        if (box.Width <= 0) beyond.X = 0;
        if (box.Height <= 0 || isOneLine) beyond.Y = 0;
        return Largest(beyond);
    }

    /// <summary>How many pixels of the text are clipped. What can be scrolled into sight doesn't count.</summary>
    public float Cut()
    {
        var cut = Beyond(Around(characters).Through(sighting.ToScreen), sighting.Clip);
        for (var thing = Text.Owner; thing is not null; thing = thing.Parent)
        {
            if (thing.Get<ScrollArea>() is { } list)
            {
                if (list.Horizontal) cut.X = 0;
                if (list.Vertical) cut.Y = 0;
            }
            else if (thing.Get<IDragHandler>() is not null || thing.Get<AutoScrollText>() != null)
            {
                return 0;
            }
        }

        return Largest(cut);
    }

    public override string ToString()
    {
        var words = Text.Value.ReplaceLineEndings(" ");
        if (words.Length > 24) words = words[..24] + "…";
        return $"\"{words}\" ({Looks.PathOf(Text)})";
    }

    // The smallest rectangle that holds all these.
    private static Rect Around(List<Rect> boxes) => boxes is []
        ? default
        : boxes.Aggregate((a, b) => Rect.Between(Vector2.Min(a.Min, b.Min), Vector2.Max(a.Max, b.Max)));

    // How far one rectangle sticks out of another, across and upright.
    private static Vector2 Beyond(Rect inner, Rect outer) =>
        Vector2.Max(Vector2.Zero, Vector2.Max(outer.Min - inner.Min, inner.Max - outer.Max));

    private static float Largest(Vector2 lengths) => Math.Max(lengths.X, lengths.Y);
}
