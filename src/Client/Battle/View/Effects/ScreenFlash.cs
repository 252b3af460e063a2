namespace Yorunami.Client;

/// <summary>
/// Lays a colour over the whole stage and lets it fade. While one flash fades, the flashes of other effects are left out.
/// </summary>
public sealed class ScreenFlash : Renderer
{
    private Color colour;
    private float length, left;

    public ScreenFlash() => SortingOrder = StageOrder.OverAll;

    public void Show(Color strongest, float seconds)
    {
        if (left > 0) return;
        colour = strongest;
        length = seconds;
        left = seconds;
    }

    public override void Draw(Painter painter, in Projection view, float alpha)
    {
        if (left <= 0) return;

        // A bright colour would look like a grey veil over a dark stage, so it is added as light.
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
