namespace Yorunami.Client;

public sealed class AlphaViewAnimation : ViewAnimation
{
    private List<(Graphic Graphic, float Alpha)> graphicList = [];

    protected override void OnStarted()
    {
        graphicList = [.. Owner.GetAllInTree<Graphic>().Select(graphic => (graphic, graphic.Color.A))];
        var from = m_isMoveIn ? 0 : 1;
        var to = 1 - from;
        InitEvent(Tween.Number(this, from, to, Duration, Show).Eased(Ease.InQuad));
    }

    // Gives the graphics their alpha back. The view is hidden by now, but may be opened again.
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Show(share: 1);
    }

    private void Show(float share)
    {
        foreach (var (graphic, alpha) in graphicList) graphic.Color = graphic.Color.WithAlpha(alpha * share);
    }
}
