namespace Yorunami.Client;

/// <summary>
/// Rays of light that fade from this object's middle outwards. They are drawn as triangles. A picture of the rays would take
/// longer to draw, since it also has the empty space between the rays.
/// </summary>
public sealed class Sunburst : MeshGraphic
{
    private const int Rays = 12;

    private const int RainbowsPerRound = 2;

    public bool Additive { get; set; } = true;
    public bool IsRainbow { get; set; }

    /// <summary>By how many degrees the rays are turned clockwise.</summary>
    public float Turn { get; set; }

    /// <summary>By how many degrees the rays turn in a second.</summary>
    public float Speed { get; set; }

    protected override void OnFrame() => Turn = (Turn + Speed * Clock.Delta) % 360;

    protected override void Draw(MeshPen pen)
    {
        pen = pen with { Additive = Additive };
        for (var i = 0; i < Rays; i++)
        {
            var color = IsRainbow ? SummonLight.Hue((float)RainbowsPerRound * i / Rays).WithAlpha(Color.A) : Color;

            var direction = 360f * i / Rays - Turn;
            var halfWidth = i % 2 == 0 ? 7 : 4.5f;

            // A ray is a triangle, so the last two corners of its quad are the same.
            var end = pen.Corner(Towards(direction + halfWidth), color.WithAlpha(0));
            pen.Quad(pen.Corner(Vector2.Zero, color), pen.Corner(Towards(direction - halfWidth), color.WithAlpha(0)), end, end);
        }
    }

    private Vector2 Towards(float degrees)
    {
        var (sin, cos) = float.SinCosPi(degrees / 180);
        return new Vector2(cos, sin) * Transform.Width / 2;
    }
}
