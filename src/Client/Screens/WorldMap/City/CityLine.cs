namespace Yorunami.Client;

/// <summary>The railway from district to district, along the city's two diagonals. Its train runs as far as it is lit.</summary>
public sealed class CityLine : Component
{
    private const float RunSeconds = 12, BendLength = 26;
    private const int LegsALink = 5;

    private static readonly Color LitEdge = Color.FromRgb(0xFFE9C8), DarkEdge = Color.FromRgb(0x5B509A);

    [Wired] public SceneObject rails = null!;
    [Wired] public Transform train = null!;

    /// <summary>
    /// One sprite for each width, with clear room around it: a slanted edge that ends with its sprite is jagged.
    /// </summary>
    [Wired] public Sprite bed = null!, edge = null!, core = null!, dots = null!;

    private List<(Vector2 From, Vector2 To)> lit = [];
    private float litLength;

    /// <param name="reached">How many of the stations are lit.</param>
    public void Lay(IReadOnlyList<Vector2> stations, int reached)
    {
        GameUtilTool.ClearChild(rails);
        var legs = stations.Zip(stations.Skip(1)).SelectMany(pair => LegsBetween(pair.First, pair.Second)).ToList();
        lit = [.. legs.Take(LegsALink * (reached - 1))];
        litLength = lit.Sum(leg => Vector2.Distance(leg.From, leg.To));
        foreach (var leg in legs) Stroke(leg, bed, Palette.Shadow);
        foreach (var leg in legs.Skip(lit.Count)) Stroke(leg, edge, DarkEdge);
        foreach (var leg in legs.Skip(lit.Count)) Dot(Stroke(leg, dots, Palette.Glass));
        foreach (var leg in lit) Stroke(leg, edge, LitEdge);
        foreach (var leg in lit) Stroke(leg, core, Palette.Alert);
        train.Owner.SetActive(lit.Count > 0);
    }

    // It runs out in one period and back in the next.
    protected override void OnFrame()
    {
        var way = litLength * (1 - Math.Abs((float)(Clock.Time / RunSeconds % 2) - 1));
        foreach (var (from, to) in lit)
        {
            var length = Vector2.Distance(from, to);
            if ((way -= length) > 0) continue;
            train.LocalPosition = new Vector3(Vector2.Lerp(to, from, -way / Math.Max(length, 1)), 0);
            train.LocalScale = new Vector3((to.X - from.X) * (to.Y - from.Y) > 0 ? 1 : -1, 1, 1);
            return;
        }
    }

    private static IEnumerable<(Vector2 From, Vector2 To)> LegsBetween(Vector2 from, Vector2 to)
    {
        var across = (to.X - from.X - 2 * (to.Y - from.Y)) / 2;
        var bend = from + new Vector2(across, -across / 2);
        var (entry, exit) = (Towards(from), Towards(to));
        Vector2[] points = [from, entry, OnCurve(1 / 3f), OnCurve(2 / 3f), exit, to];
        return points.Zip(points.Skip(1));

        Vector2 Towards(Vector2 end) => Vector2.Lerp(bend, end, Math.Min(BendLength / Vector2.Distance(bend, end), 1));
        Vector2 OnCurve(float share) => Vector2.Lerp(Vector2.Lerp(entry, bend, share), Vector2.Lerp(bend, exit, share), share);
    }

    private static void Dot(Image stroke) => (stroke.Mode, stroke.SliceScale) = (ImageMode.Tiled, 1);

    private Image Stroke((Vector2 From, Vector2 To) leg, Sprite sprite, Color colour)
    {
        var (stroke, way) = (new SceneObject("rail", rails).Add<Image>(), leg.To - leg.From);
        (stroke.Sprite, stroke.Color, stroke.Touchable) = (sprite, colour, false);
        stroke.Transform.Size = new Vector2(way.Length() + sprite.Size.Y, sprite.Size.Y);
        stroke.Transform.LocalPosition = new Vector3((leg.From + leg.To) / 2, 0);
        stroke.Transform.LocalAngles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)));
        return stroke;
    }
}
