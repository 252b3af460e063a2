namespace Yorunami.Client;

/// <summary>Fades every active graphic of the view in from nothing, or out to nothing.</summary>
public sealed class AlphaViewAnimation : ViewAnimation
{
    private List<(Graphic Graphic, float Alpha)> graphicList = [];

    protected override void OnStarted()
    {
        graphicList = [.. Owner.GetAllInTree<Graphic>().Select(graphic => (graphic, graphic.Color.A))];
        var (from, to) = m_isMoveIn ? (0, 1) : (1, 0);
        InitEvent(Tween.Number(this, from, to, Duration, Show).Eased(Ease.InQuad));
    }

    // The view is hidden by now, and may be opened again: it would fade in to nothing.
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
