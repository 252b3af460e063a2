namespace Yorunami.Client;

/// <summary>
/// The light in the grooves of the record on which a drawn unit appears. It runs from the record's label outwards. In the mood
/// <see cref="SummonMood.Rainbow"/>, rings of light also leave the record and rise. One object draws the near halves of all rings
/// and another the far halves, since the unit stands between them. Both objects lie in the middle of the record.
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
        var shining = pen with { Sprite = line, Additive = true };

        // The reflections lie beneath the unit, like the far halves of the rings.
        if (!isNear) DrawReflections(pen with { Additive = true });
        for (var i = 0; i < Rings; i++)
        {
            var progress = ((float)i / Rings + stage.Time * 0.25f) % 1;
            var isRarest = stage.Mood is SummonMood.Rose or SummonMood.Rainbow;
            var color = isRarest ? SummonLight.Hue((float)i / Rings) : stage.Light.Glow;

            // A ring fades in at the label and out at the record's edge. Without music there are no rings.
            var alpha = Math.Min(3 * float.SinPi(progress), 1) * Math.Min(2 * stage.Loudness, 1);
            var radius = float.Lerp(LabelRadius, RecordRadius, progress);
            DrawHalfRing(shining, radius, heightAboveRecord: 0, halfWidth: 4, color.WithAlpha(alpha));
            if (stage.Mood == SummonMood.Rainbow) DrawRisingRing(pen with { Sprite = line }, i, color);
        }
    }

    // A place on the record, seen at a slant.
    // halfTurns: The direction from the record's middle.
    private static Vector2 OnRecord(float halfTurns, float radius) =>
        new Vector2(float.CosPi(halfTurns), float.SinPi(halfTurns) * Flatness) * radius;

    private void DrawRisingRing(MeshPen pen, int index, Color color)
    {
        // The rings leave the record one after the other, and begin anew when they have reached the ceiling.
        var age = stage.SinceEruption * 0.4f - (float)index / Rings;
        if (age < 0) return;

        var progress = age % 1;
        var radius = float.Lerp(RecordRadius, 300, Ease.OutQuad.At(progress));
        var height = Ceiling * progress * progress;

        // A ring fades in quickly at the record, and out slowly below the ceiling.
        var alpha = Math.Min(Math.Min(progress * 12, (1 - progress) * 4), 1);

        // The near half lies over the unit, so it is a little fainter.
        if (isNear) alpha *= 0.85f;
        DrawHalfRing(pen, radius, height, halfWidth: 15, color.WithAlpha(alpha));
    }

    private void DrawHalfRing(MeshPen pen, float radius, float heightAboveRecord, float halfWidth, Color color)
    {
        for (var i = 0; i < Pieces; i++) pen.Band(Section(i), Section(i + 1));

        BandEnd Section(int index)
        {
            // On the screen, the near half of a ring is the lower one.
            var start = isNear ? 1 : 0;
            var halfTurns = start + (float)index / Pieces;

            // Seen at a slant, the ring is an ellipse. The line's width is measured at right angles to the ellipse, so that it is
            // the same everywhere.
            var normal = Vector2.Normalize(new Vector2(float.CosPi(halfTurns) * Flatness, float.SinPi(halfTurns)));
            return new BandEnd(OnRecord(halfTurns, radius) + new Vector2(0, heightAboveRecord), normal * halfWidth, color);
        }
    }

    private void DrawReflections(MeshPen pen)
    {
        const int reflections = 3;
        const float halfTurnsToEdge = 0.11f;
        var bright = Color.Lerp(stage.Light.Glow, Color.White, 0.4f).WithAlpha(0.4f);
        for (var i = 0; i < reflections; i++)
        {
            var middle = i * 2f / reflections - stage.Time * 0.55f;
            DrawSide(middle, middle - halfTurnsToEdge);
            DrawSide(middle, middle + halfTurnsToEdge);
        }

        void DrawSide(float middle, float edge) => pen.Quad(
            pen.Corner(OnRecord(middle, LabelRadius), bright), pen.Corner(OnRecord(middle, RecordRadius), bright),
            pen.Corner(OnRecord(edge, RecordRadius), Color.Clear), pen.Corner(OnRecord(edge, LabelRadius), Color.Clear));
    }
}
