namespace Yorunami.Client;

/// <summary>
/// One half, near or far, of the stave that leaves the needle and winds round the light in two turns, into the last star.
/// </summary>
public sealed class SongRibbon : MeshGraphic
{
    private const int Pieces = 112, Notes = 14;
    private const float Taper = 0.14f;

    [Wired] public SummonStage stage = null!;
    [Wired] public Sprite stave = null!, note = null!, notes = null!;

    public bool isNear;

    protected override void Draw(MeshPen pen)
    {
        var (band, end) = (pen with { Sprite = stave }, stage.Wound);
        for (var i = 0; i < Pieces * end; i++)
        {
            if (Nearness((i + 0.5f) / Pieces) >= 0 == isNear)
                band.Band(Section((float)i / Pieces), Section(Math.Min((i + 1f) / Pieces, end)));
        }

        for (var i = 0; i < Notes; i++)
        {
            var along = ((float)i / Notes + stage.Time * 0.11f) % 1;
            if (along > end || Nearness(along) >= 0 != isNear) continue;
            var size = (40 + 16 * Nearness(along)) * Math.Min(Math.Min(along, end - along) * 20, 1);
            var middle = PointAt(along) + new Vector2(0, (i * 2 % 5 - 1) * 9);
            var color = stage.Mood == SummonMood.Blue ? stage.Light.High : SummonLight.Hue(i / 6f);
            (pen with { Sprite = i % 3 == 1 ? notes : note })
                .Box(new Rect(middle.X - size / 2, middle.Y - size / 2, size, size), color, color);
        }
    }

    private static float Nearness(float along) => float.SinPi(4 * along);

    private Vector2 PointAt(float along)
    {
        var (radius, sway) = (258 + 6 * along, 5 * MathF.Sin(along * 30 - stage.Time * 7) * float.SinPi(along));
        return new Vector2(float.CosPi(4 * along) * radius, -198 + 364 * along - Nearness(along) * radius * 0.2f + sway);
    }

    private (Vector2, Vector2, Color) Section(float along)
    {
        var open = Math.Clamp(Math.Min((stage.Wound - along) / Taper, 0.15f + along * 25), 0, 1);
        var color = stage.Mood == SummonMood.Rainbow ? SummonLight.Hue(2 * along - stage.Time) : stage.Light.Glow;
        return (PointAt(along), new Vector2(0, (27 + 7 * Nearness(along)) * open),
            Color.Lerp(color, Color.White, 0.55f + 0.4f * Nearness(along)));
    }
}
