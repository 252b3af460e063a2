namespace Yorunami.Client;

/// <summary>
/// The look of a page change: a curtain is drawn in from the right and out to the left, and on it a dial is tuned to the next
/// page. It starts slowly, so that the old page is seen to answer the tap, and clears early in the overlay's fade, so that the
/// new page can be used at once. It stays for a moment where the page would still lack its figures or what the server knows.
/// </summary>
public sealed class PageCurtain : Component
{
    private const float SecondsIn = 0.62f, SecondsAway = 0.2f, NeedleWay = 170;
    private const float LongestStay = 0.1f, LongestStep = 1 / 30f;

    [Wired] public Transform cloth = null!, needle = null!;
    [Wired] public TouchArea shield = null!;

    private Tween? move, tuning;
    private float? stayed;

    /// <summary>The next page is there, but not yet seen.</summary>
    public bool IsStaying => stayed != null;

    private float Way => cloth.Width * 1.04f;

    public void Cover()
    {
        move?.Kill();
        tuning?.Kill();
        (cloth.AnchoredPosition, needle.AnchoredPosition, shield.Touchable, stayed) = (Vector2.Zero, Vector2.Zero, true, null);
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
        stayed = 0;
    }

    protected override void OnLateFrame()
    {
        if (stayed is not { } seconds) return;
        stayed = seconds + Math.Min(Clock.UnscaledDelta, LongestStep);
        if (stayed < LongestStay && (Figure.AreAwaited || NoReturnSendServiceAPI.AreAnyAwaited)) return;
        stayed = null;
        move = cloth.TweenAnchoredX(-Way, SecondsAway).Eased(Ease.OutSine).Unscaled().OnComplete(() => shield.Touchable = false);
    }
}
