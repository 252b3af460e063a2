namespace Yorunami.Client;

/// <summary>Rays that fade from its middle outwards. Unlike a picture of them, it costs only what it covers.</summary>
public sealed class Sunburst : MeshGraphic
{
    private const int Rays = 12;

    public bool Additive { get; set; } = true;
    public bool IsRainbow { get; set; }

    /// <summary>In degrees; and by how many it turns by itself in a second.</summary>
    public float Turn { get; set; }

    public float Speed { get; set; }

    protected override void OnFrame() => Turn = (Turn + Speed * Clock.Delta) % 360;

    protected override void Draw(MeshPen pen)
    {
        pen = pen with { Additive = Additive };
        for (var i = 0; i < Rays; i++)
        {
            var color = IsRainbow ? SummonLight.Hue(2f * i / Rays).WithAlpha(Color.A) : Color;
            var (middle, half) = (360f * i / Rays - Turn, i % 2 == 0 ? 7 : 4.5f);
            var end = pen.Corner(Towards(middle + half), color.WithAlpha(0));
            pen.Quad(pen.Corner(Vector2.Zero, color), pen.Corner(Towards(middle - half), color.WithAlpha(0)), end, end);
        }
    }

    private Vector2 Towards(float degrees)
    {
        var (sin, cos) = float.SinCosPi(degrees / 180);
        return new Vector2(cos, sin) * Transform.Width / 2;
    }
}
