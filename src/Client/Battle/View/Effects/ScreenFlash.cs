namespace Yorunami.Client;

/// <summary>A colour over the whole stage that fades at once. There is only one, however many effects flash together.</summary>
public sealed class ScreenFlash : Renderer
{
    private Color colour;
    private float length, left;

    public ScreenFlash() => SortingOrder = StageOrder.OverAll;

    public void Show(Color strongest, float seconds)
    {
        if (left <= 0) (colour, length, left) = (strongest, seconds, seconds);
    }

    public override void Draw(Painter painter, in Projection view, float alpha)
    {
        if (left <= 0) return;

        // Laid over a dark stage, a bright colour would be a grey veil: it is added as light instead.
        var isLight = colour.R + colour.G + colour.B > 1.5f;
        var packed = colour.WithAlpha(colour.A * left / length).Packed(additive: isLight);
        var size = Screen.Size;
        painter.Quads(null,
        [
            new Vertex(Vector2.Zero, default, packed), new Vertex(size with { X = 0 }, default, packed),
            new Vertex(size, default, packed), new Vertex(size with { Y = 0 }, default, packed),
        ]);
    }

    protected override void OnFrame() => left -= Clock.Delta;
}
