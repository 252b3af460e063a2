namespace Yorunami.Client;

/// <summary>
/// One half, near or far, of the light in the record's grooves. It runs outwards from the label; in the rainbow's mood the
/// grooves leave the record, and rise as rings. Its middle is the record's.
/// </summary>
public sealed class Grooves : MeshGraphic
{
    private const int Rings = 6, Pieces = 28;
    private const float Flatness = 0.27f, LabelRadius = 200, RecordRadius = 630, Ceiling = 600;

    [Wired] public SummonStage stage = null!;

    /// <summary>The cross-section of a shining line.</summary>
    [Wired] public Sprite line = null!;

    public bool isNear;

    protected override void Draw(MeshPen pen)
    {
        var (shining, isRainbow) = (pen with { Sprite = line, Additive = true }, stage.Mood == SummonMood.Rainbow);
        if (!isNear) Sheen(pen with { Additive = true });
        for (var i = 0; i < Rings; i++)
        {
            var way = ((float)i / Rings + stage.Time * 0.25f) % 1;
            var color = stage.Mood >= SummonMood.Rose ? SummonLight.Hue((float)i / Rings) : stage.Light.Glow;
            var alpha = Math.Min(3 * float.SinPi(way), 1) * Math.Min(2 * stage.Loudness, 1);
            Ring(shining, float.Lerp(LabelRadius, RecordRadius, way), 0, 4, color.WithAlpha(alpha));
            if (isRainbow) RisingRing(pen with { Sprite = line }, i, color);
        }
    }

    private static Vector2 OnRecord(float halfTurns, float radius) =>
        new Vector2(float.CosPi(halfTurns), float.SinPi(halfTurns) * Flatness) * radius;

    private void RisingRing(MeshPen pen, int index, Color color)
    {
        var age = stage.SinceEruption * 0.4f - (float)index / Rings;
        if (age < 0) return;
        var way = age % 1;
        var alpha = Math.Min(Math.Min(way * 12, (1 - way) * 4), 1) * (isNear ? 0.85f : 1);
        Ring(pen, float.Lerp(RecordRadius, 300, Ease.OutQuad.At(way)), Ceiling * way * way, 15, color.WithAlpha(alpha));
    }

    private void Ring(MeshPen pen, float radius, float height, float reach, Color color)
    {
        for (var i = 0; i < Pieces; i++) pen.Band(Section(i), Section(i + 1));

        (Vector2, Vector2, Color) Section(int index)
        {
            var halfTurns = (float)index / Pieces + (isNear ? 1 : 0);
            var outwards = Vector2.Normalize(new Vector2(float.CosPi(halfTurns) * Flatness, float.SinPi(halfTurns)));
            return (OnRecord(halfTurns, radius) + new Vector2(0, height), outwards * reach, color);
        }
    }

    private void Sheen(MeshPen pen)
    {
        var (bright, none) = (Color.Lerp(stage.Light.Glow, Color.White, 0.4f).WithAlpha(0.4f), Color.Clear);
        for (var i = 0; i < 3; i++)
        {
            var middle = i * 2 / 3f - stage.Time * 0.55f;
            for (var side = -0.11f; side < 0.2f; side += 0.22f)
            {
                pen.Quad(
                    pen.Corner(OnRecord(middle, LabelRadius), bright), pen.Corner(OnRecord(middle, RecordRadius), bright),
                    pen.Corner(OnRecord(middle + side, RecordRadius), none),
                    pen.Corner(OnRecord(middle + side, LabelRadius), none));
            }
        }
    }
}
