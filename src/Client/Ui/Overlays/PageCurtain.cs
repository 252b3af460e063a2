namespace Yorunami.Client;

/// <summary>
/// The look of a page change: a curtain is drawn in from the right and out to the left, and on it a dial is tuned to the next
/// page. It starts slowly, so that the old page is seen to answer the tap, and clears early in the overlay's fade, so that the
/// new page can be used at once.
/// </summary>
public sealed class PageCurtain : Component
{
    private const float SecondsIn = 0.62f, SecondsAway = 0.2f, NeedleWay = 170;

    [Wired] public Transform cloth = null!, needle = null!;
    [Wired] public TouchArea shield = null!;

    private Tween? move, tuning;

    private float Way => cloth.Width * 1.04f;

    public void Cover()
    {
        move?.Kill();
        tuning?.Kill();
        (cloth.AnchoredPosition, needle.AnchoredPosition, shield.Touchable) = (Vector2.Zero, Vector2.Zero, true);
    }

    /// <param name="secondsToWait">Until the next page comes: the needle finds its station then.</param>
    public void DrawIn(float secondsToWait)
    {
        Cover();
        move = cloth.TweenAnchoredX(Way, SecondsIn).From().Eased(Ease.InOutCubic).Unscaled();
        tuning = needle.TweenAnchoredX(NeedleWay, secondsToWait).From().Eased(Ease.InOutSine).Unscaled();
    }

    public void DrawAway()
    {
        Cover();
        move = cloth.TweenAnchoredX(-Way, SecondsAway).Eased(Ease.OutSine).Unscaled().OnComplete(() => shield.Touchable = false);
    }
}
