namespace Yorunami.Client;

/// <summary>
/// Dims the screen except for a hole, which has one cut corner like all panels. A change of its colour is gradual, so that the
/// screen doesn't flicker between two presses. Only an opaque colour, which hides the screen, is there at once.
/// </summary>
public sealed class TutorialMask : Image
{
    private const float FadeInSeconds = 0.25f, FadeOutSeconds = 0.45f, RoundCorner = 5, CutCorner = 21;

    private Color drawnColor = Color.Clear;

    /// <summary>
    /// The area that isn't dimmed, in canvas units from the middle of the screen, or null. The mask catches touches there too,
    /// unless an invisible button above the mask takes them.
    /// </summary>
    public Rect? Hole { get; set; }

    protected override bool IsClear => drawnColor.A <= 0;

    // The mask's place only decides where it catches touches.
    protected override void Draw(in Brush brush, in Matrix3x2 toScreen)
    {
        var color = drawnColor * brush.Tint;
        if (Hole is { } hole) DrawAround(hole, brush.Painter, color.Packed());
        else brush.Painter.Fill(Screen.Rect, color);
    }

    protected override void OnDisabled() => drawnColor = Color.Clear;

    protected override void OnLateFrame()
    {
        var least = drawnColor.A - Clock.UnscaledDelta / FadeOutSeconds;
        var most = drawnColor.A + Clock.UnscaledDelta / FadeInSeconds;
        var alpha = Color.A >= 1 ? 1 : Math.Clamp(Color.A, least, most);

        // A mask that fades out keeps its last colour.
        var color = Color.A > 0 ? Color : drawnColor;
        drawnColor = color.WithAlpha(alpha);
    }

    private static void DrawAround(Rect hole, Painter painter, uint color)
    {
        var min = OnScreen(hole.Min);
        var max = OnScreen(hole.Max);
        var scale = SpotRings.CornerScale(hole.Size) * Canvas.ScreenScale;
        var round = RoundCorner * scale;
        var cut = CutCorner * scale;
        var screen = Screen.Size;

        // The four sides of the hole: below it, above it, to its left and to its right.
        Fill(Vector2.Zero, screen with { Y = min.Y });
        Fill(new Vector2(0, max.Y), screen);
        Fill(min with { X = 0 }, min with { Y = max.Y });
        Fill(max with { Y = min.Y }, screen with { Y = max.Y });

        // A triangle in each corner of the hole. The three small ones look round, and the last one is the cut.
        Corner(min, round, round);
        Corner(min with { Y = max.Y }, round, -round);
        Corner(max, -round, -round);
        Corner(max with { Y = min.Y }, -cut, cut);

        static Vector2 OnScreen(Vector2 point) => point * Canvas.ScreenScale + Screen.Size / 2;

        Vertex At(float x, float y) => new(new Vector2(x, y), Vector2.Zero, color);

        void Fill(Vector2 from, Vector2 to)
        {
            if (from.X < to.X && from.Y < to.Y)
                painter.Quads(null, [At(from.X, from.Y), At(from.X, to.Y), At(to.X, to.Y), At(to.X, from.Y)]);
        }

        void Corner(Vector2 at, float across, float up) =>
            painter.Triangles(null, [At(at.X, at.Y), At(at.X + across, at.Y), At(at.X, at.Y + up)], [0, 1, 2]);
    }
}
