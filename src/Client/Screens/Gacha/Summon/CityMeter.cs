namespace Yorunami.Client;

/// <summary>The skyline as the level meter of the music: each house lights its windows up to its level.</summary>
public sealed class CityMeter : MeshGraphic
{
    private const int Houses = 30, RowsInSprite = 20;
    private const float Pitch = 38, Width = 34, Row = 17;

    private static readonly Color Wall = Color.FromRgb(0x150B36), Unlit = Color.FromRgb(0x33206A);

    [Wired] public SummonStage stage = null!;

    /// <summary>A column of windows, <see cref="RowsInSprite"/> high.</summary>
    [Wired] public Sprite windows = null!;

    private readonly float[] peaks = new float[Houses];

    protected override void OnFrame()
    {
        for (var i = 0; i < Houses; i++) peaks[i] = Math.Max(LevelOf(i), peaks[i] - 0.5f * Clock.Delta);
    }

    protected override void Draw(MeshPen pen)
    {
        for (var i = 0; i < Houses; i++)
        {
            var house = Floors(i, 0, RowsOf(i) + 0.4f);
            pen.Box(house, Wall, Wall);
            if (i % 5 == 2) pen.Box(new Rect(house.Centre.X - 1.5f, house.Max.Y, 3, 22), Wall, Wall);
        }

        var glass = pen with { Sprite = windows };
        for (var i = 0; i < Houses; i++)
        {
            var (rows, lit) = (RowsOf(i), (int)(LevelOf(i) * RowsOf(i)));
            var (low, high) = stage.Mood == SummonMood.Rainbow
                ? (SummonLight.Hue(i / 12f - stage.Time / 2), SummonLight.Hue(i / 12f + 0.2f - stage.Time / 2))
                : (stage.Light.Low, Color.Lerp(stage.Light.Low, stage.Light.High, Math.Min(lit / 9f, 1)));
            Windows(glass, i, lit, rows, Unlit, Unlit);
            Windows(glass, i, 0, lit, high, low);
            if ((int)(peaks[i] * rows) is > 0 and var peak && peak < rows)
                Windows(glass, i, peak, peak + 1, Color.White, Color.White);
        }
    }

    // A fixed scatter between 0 and 1.
    private static float Scatter(int seed) => MathF.Abs(MathF.Sin(seed * 12.9898f) * 437.585f) % 1;

    private static int RowsOf(int house)
    {
        var nearness = 1 - Math.Abs(house - (Houses - 1) / 2f) / (Houses / 2f);
        return (int)((70 + 230 * MathF.Pow(nearness, 0.8f) * (0.55f + 0.45f * Scatter(house)) + 40 * Scatter(house + 50)) / Row);
    }

    private float LevelOf(int house)
    {
        var wobble = MathF.Sin(stage.Time * (5 + 6 * Scatter(house + 7)) + house);
        return Math.Clamp(stage.Loudness * (0.62f + 0.2f * wobble + 0.35f * stage.Pulse), 0, 1);
    }

    private Rect Floors(int house, float from, float to) =>
        new(Transform.Rect.X + house * Pitch, Transform.Rect.Y + from * Row, Width, (to - from) * Row);

    private void Windows(MeshPen pen, int house, int from, int to, Color upper, Color lower)
    {
        if (to > from) pen.Box(Floors(house, from, to), upper, lower, foot: (float)(to - from) / RowsInSprite);
    }
}
