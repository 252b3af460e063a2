namespace Yorunami.Client;

/// <summary>A colour over the whole stage that fades at once. There is only one, however many effects flash together.</summary>
public sealed class ScreenFlash : Renderer
{
    private Color colour;
    private float length, left;

    public ScreenFlash() => SortingOrder = StageOrder.Foreground + 1;

    public void Show(Color strongest, float seconds)
    {
        if (left <= 0) (colour, length, left) = (strongest, seconds, seconds);
    }

    public override void Draw(Painter painter, in Projection view, float alpha)
    {
        if (left > 0) painter.Fill(Screen.Rect, colour.WithAlpha(colour.A * left / length));
    }

    protected override void OnFrame() => left -= Clock.Delta;
}
