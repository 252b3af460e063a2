namespace Yorunami.Client;

/// <summary>Fades every active graphic of the view in from nothing, or out to nothing.</summary>
public sealed class AlphaViewAnimation : ViewAnimation
{
    protected override void OnStarted()
    {
        var graphicList = Owner.GetAllInTree<Graphic>().Select(graphic => (graphic, alpha: graphic.Color.A)).ToList();
        var (from, to) = m_isMoveIn ? (0, 1) : (1, 0);
        InitEvent(Tween.Number(this, from, to, Duration, share =>
        {
            foreach (var (graphic, alpha) in graphicList) graphic.Color = graphic.Color.WithAlpha(alpha * share);
        }).Eased(Ease.InQuad));
    }
}
