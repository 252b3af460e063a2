namespace Yorunami.Client;

/// <summary>
/// The look of a page change: a curtain is drawn in from the right and out to the left. It clears early in the overlay's fade,
/// so that the new page can be used at once.
/// </summary>
public sealed class PageCurtain : Component
{
    private const float Seconds = 0.3f;

    [Wired] public Transform cloth = null!;
    [Wired] public TouchArea shield = null!;

    private Tween? move;

    private float Way => cloth.Width * 1.1f;

    public void Cover()
    {
        move?.Kill();
        (cloth.AnchoredPosition, shield.Touchable) = (Vector2.Zero, true);
    }

    public void DrawIn()
    {
        Cover();
        move = cloth.TweenAnchoredX(Way, Seconds).From().Eased(Ease.OutCubic).Unscaled();
    }

    public void DrawAway()
    {
        Cover();
        move = cloth.TweenAnchoredX(-Way, Seconds).Eased(Ease.OutQuad).Unscaled().OnComplete(() => shield.Touchable = false);
    }
}
