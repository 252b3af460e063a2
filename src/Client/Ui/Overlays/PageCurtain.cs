namespace Yorunami.Client;

/// <summary>
/// The curtain that covers the screen between two pages. It comes in from the right and goes out to the left. On it is the
/// dial of a radio, whose needle moves to the next station.
/// <para>
/// It starts slowly, so that the player sees how the old page answers the tap, and leaves fast, so that the new page can be used
/// at once. It stays up to a tenth of a second longer while the new page still waits for figures or for the server.
/// </para>
/// </summary>
public sealed class PageCurtain : Component
{
    private const float SecondsIn = 0.62f, SecondsAway = 0.2f, NeedleDistance = 170;
    private const float LongestStay = 0.1f;

    // The most seconds that one frame adds to the curtain's stay. The first frame of a new page is often long, and would use up
    // the whole time.
    private const float LongestStep = 1 / 30f;

    [Wired] public Transform cloth = null!, needle = null!;
    [Wired] public TouchArea shield = null!;

    private Tween? curtainMove, needleMove;
    private float? secondsOverNewPage;

    /// <summary>Whether the curtain covers the new page, which is ready but can't be seen yet.</summary>
    public bool IsStaying => secondsOverNewPage != null;

    private static bool IsPageComplete => !Figure.AreAwaited && !SentRequests.AreAnyAwaited;

    // A little more than the curtain's width, so that none of it is seen afterwards.
    private float Distance => cloth.Width * 1.04f;

    public void Cover()
    {
        curtainMove?.Kill();
        needleMove?.Kill();
        cloth.AnchoredPosition = Vector2.Zero;
        needle.AnchoredPosition = Vector2.Zero;
        shield.Touchable = true;
        secondsOverNewPage = null;
    }

    /// <param name="secondsToWait">The time until the next page comes. The needle moves until then.</param>
    public void DrawIn(float secondsToWait)
    {
        Cover();

        // With From, curtain and needle jump to the right, and move back to where Cover has put them.
        curtainMove = cloth.TweenAnchoredX(Distance, SecondsIn).From().Eased(Ease.InOutCubic).Unscaled();
        needleMove = needle.TweenAnchoredX(NeedleDistance, secondsToWait).From().Eased(Ease.InOutSine).Unscaled();
    }

    /// <summary>Uncovers the new page as soon as it is complete.</summary>
    public void DrawAway()
    {
        Cover();
        secondsOverNewPage = 0;
    }

    protected override void OnLateFrame()
    {
        if (secondsOverNewPage is not { } seconds) return;
        secondsOverNewPage = seconds + Math.Min(Clock.UnscaledDelta, LongestStep);
        if (secondsOverNewPage < LongestStay && !IsPageComplete) return;
        secondsOverNewPage = null;
        curtainMove = cloth.TweenAnchoredX(-Distance, SecondsAway).Eased(Ease.OutSine).Unscaled()
            .OnComplete(() => shield.Touchable = false);
    }
}
