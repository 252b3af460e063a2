namespace Yorunami.Client;

/// <summary>
/// The railway that connects the districts on the map. The city's streets run in two slanting directions, and so do the rails. A
/// train runs back and forth on the part that is lit.
/// </summary>
public sealed class CityLine : Component
{
    private const float TrainSecondsOneWay = 12, BendLength = 26;
    private const int LegsBetweenStations = 5;

    private static readonly Color LitEdge = Color.FromRgb(0xFFE9C8), DarkEdge = Color.FromRgb(0x5B509A);

    [Wired] public SceneObject rails = null!;
    [Wired] public Transform train = null!;

    /// <summary>
    /// The pictures of the line's layers, from the widest to the narrowest. Each has empty space around it. Otherwise the edges
    /// of slanted pieces would be jagged.
    /// </summary>
    [Wired] public Sprite bed = null!, edge = null!, core = null!, dots = null!;

    private List<(Vector2 From, Vector2 To)> litLegs = [];
    private float litLength;

    public void Lay(IReadOnlyList<Vector2> stations, int litStations)
    {
        GameUtilTool.ClearChild(rails);
        var legs = stations.Zip(stations.Skip(1)).SelectMany(pair => LegsBetween(pair.First, pair.Second)).ToList();

        // If no station is lit, the number is negative, and no leg is taken.
        litLegs = [.. legs.Take(LegsBetweenStations * (litStations - 1))];
        litLength = litLegs.Sum(leg => Vector2.Distance(leg.From, leg.To));

        // Each layer is drawn for all legs before the next layer. Otherwise a leg would cover the end of the leg before.
        foreach (var leg in legs) Stroke(leg, bed, Palette.Shadow);
        foreach (var leg in legs.Skip(litLegs.Count)) Stroke(leg, edge, DarkEdge);
        foreach (var leg in legs.Skip(litLegs.Count)) Stroke(leg, dots, Palette.Glass).Mode = ImageMode.Tiled;
        foreach (var leg in litLegs) Stroke(leg, edge, LitEdge);
        foreach (var leg in litLegs) Stroke(leg, core, Palette.Alert);
        train.Owner.SetActive(litLegs.Count > 0);
    }

    protected override void OnFrame()
    {
        // The share of the way that lies behind the train. It rises from 0 to 1 while the train runs out, and falls to 0 while
        // the train comes back.
        var share = 1 - Math.Abs((float)(Clock.Time / TrainSecondsOneWay % 2) - 1);
        var distance = litLength * share;
        foreach (var (from, to) in litLegs)
        {
            var length = Vector2.Distance(from, to);
            if (distance > length)
            {
                distance -= length;
                continue;
            }

            train.LocalPosition = new Vector3(Vector2.Lerp(from, to, distance / Math.Max(length, 1)), 0);

            // The train's picture is drawn for streets that rise to the right, and mirrored for streets that fall.
            var rises = (to.X - from.X) * (to.Y - from.Y) > 0;
            train.LocalScale = new Vector3(rises ? 1 : -1, 1, 1);
            return;
        }
    }

    // The legs between two stations: along a street that falls to the right, around a bend, and along a street that rises to the
    // right.
    private static IEnumerable<(Vector2 From, Vector2 To)> LegsBetween(Vector2 from, Vector2 to)
    {
        var offset = to - from;

        // With each pixel to the right, a street rises or falls by half a pixel. So with p pixels on the falling street, a way of
        // the width w rises by (w - p) / 2 - p / 2 = w / 2 - p. That must be the height h, so p = w / 2 - h.
        var pixelsOnFallingStreet = offset.X / 2 - offset.Y;
        var bend = from + new Vector2(pixelsOnFallingStreet, -pixelsOnFallingStreet / 2);
        var entry = Towards(from);
        var exit = Towards(to);
        Vector2[] points = [from, entry, OnCurve(1 / 3f), OnCurve(2 / 3f), exit, to];
        return points.Zip(points.Skip(1));

        Vector2 Towards(Vector2 end) => Vector2.Lerp(bend, end, Math.Min(BendLength / Vector2.Distance(bend, end), 1));
        Vector2 OnCurve(float share) => Vector2.Lerp(Vector2.Lerp(entry, bend, share), Vector2.Lerp(bend, exit, share), share);
    }

    private Image Stroke((Vector2 From, Vector2 To) leg, Sprite sprite, Color colour)
    {
        var stroke = new SceneObject("rail", rails).Add<Image>();
        stroke.Sprite = sprite;
        stroke.Color = colour;
        stroke.Touchable = false;

        // The picture is longer than the leg, so that it overlaps the next one.
        var offset = leg.To - leg.From;
        stroke.Transform.Size = new Vector2(offset.Length() + sprite.Size.Y, sprite.Size.Y);
        stroke.Transform.LocalPosition = new Vector3((leg.From + leg.To) / 2, 0);
        stroke.Transform.LocalAngles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(offset.Y, offset.X)));
        return stroke;
    }
}
