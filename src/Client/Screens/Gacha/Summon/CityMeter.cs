namespace Yorunami.Client;

/// <summary>
/// The city's skyline, which shows the level of the music: the louder it is, the more windows of a house are lit.
/// </summary>
public sealed class CityMeter : MeshGraphic
{
    private const int Houses = 30, RowsInSprite = 20;
    private const float HousePitch = 38, Width = 34, RowHeight = 17, RoofRows = 0.4f;

    private static readonly Color Wall = Color.FromRgb(0x150B36), Unlit = Color.FromRgb(0x33206A);

    [Wired] public SummonStage stage = null!;

    /// <summary>A column of windows, <see cref="RowsInSprite"/> high.</summary>
    [Wired] public Sprite windows = null!;

    private readonly float[] peaks = new float[Houses];

    protected override void OnFrame()
    {
        for (var i = 0; i < Houses; i++) peaks[i] = Math.Max(LitShareOf(i), peaks[i] - 0.5f * Clock.Delta);
    }

    // All walls come before all windows, since each change of the sprite begins a new batch.
    protected override void Draw(MeshPen pen)
    {
        for (var i = 0; i < Houses; i++)
        {
            var house = Floors(i, 0, RowsOf(i) + RoofRows);
            pen.Box(house, Wall, Wall);
            var hasAntenna = i % 5 == 2;
            if (hasAntenna) pen.Box(new Rect(house.Centre.X - 1.5f, house.Max.Y, 3, 22), Wall, Wall);
        }

        var glass = pen with { Sprite = windows };
        for (var i = 0; i < Houses; i++)
        {
            var rows = RowsOf(i);
            var lit = (int)(LitShareOf(i) * rows);
            var peak = (int)(peaks[i] * rows);
            var (low, high) = ColoursOf(i, lit);
            DrawWindows(glass, i, lit, rows, Unlit, Unlit);
            DrawWindows(glass, i, 0, lit, high, low);

            // As on a level meter, a single white row marks the highest recent level.
            if (peak > 0 && peak < rows) DrawWindows(glass, i, peak, peak + 1, Color.White, Color.White);
        }
    }

    private static float PseudoRandom(int seed) => MathF.Abs(MathF.Sin(seed * 12.9898f) * 437.585f) % 1;

    // Houses near the middle are higher.
    private static int RowsOf(int house)
    {
        var distance = Math.Abs(house - (Houses - 1) / 2f) / (Houses / 2f);
        var hill = 230 * MathF.Pow(1 - distance, 0.8f) * (0.55f + 0.45f * PseudoRandom(house));
        var height = 70 + hill + 40 * PseudoRandom(house + 50);
        return (int)(height / RowHeight);
    }

    private float LitShareOf(int house)
    {
        var wobble = MathF.Sin(stage.Time * (5 + 6 * PseudoRandom(house + 7)) + house);
        return Math.Clamp(stage.Loudness * (0.62f + 0.2f * wobble + 0.35f * stage.Pulse), 0, 1);
    }

    private (Color Low, Color High) ColoursOf(int house, int litRows)
    {
        if (stage.Mood == SummonMood.Rainbow)
        {
            var turn = house / 12f - stage.Time / 2;
            return (SummonLight.Hue(turn), SummonLight.Hue(turn + 0.2f));
        }

        const float rowsToHighColour = 9;
        var light = stage.Light;
        return (light.Low, Color.Lerp(light.Low, light.High, Math.Min(litRows / rowsToHighColour, 1)));
    }

    private Rect Floors(int house, float from, float to) =>
        new(Transform.Rect.X + house * HousePitch, Transform.Rect.Y + from * RowHeight, Width, (to - from) * RowHeight);

    private void DrawWindows(MeshPen pen, int house, int from, int to, Color upper, Color lower)
    {
        if (to <= from) return;

        // Only as many rows of the sprite are drawn as are needed, from its top.
        var drawnShare = (float)(to - from) / RowsInSprite;
        pen.Box(Floors(house, from, to), upper, lower, foot: drawnShare);
    }
}
