namespace Yorunami.Client;

/// <summary>
/// The home screen's background, a studio by day or by night. The server's clock decides which. Only the picture that is
/// visible is kept in memory.
/// </summary>
public sealed class MyPageBgManager : Component
{
    private const int DayFrom = 5, NightFrom = 17;
    private const float FadeSeconds = 2, TestSeconds = 5;
    private const float SecondsBetweenChecks = 1800, SecondsBetweenChecksNearChange = 60;

    [Wired] public UITimer timer = null!;
    [Wired] public GameImage nightBg = null!, morningBg = null!;
    [Wired] public AlphaGroup sky = null!;

    public Color dayTint = Color.White, nightTint = Color.White;

    // Whether the last call of testFun has shown the night.
    private bool testChange = true;

    private bool hasShown;

    public bool isNight { get; private set; }

    private static int Hour => GlobalManager.GetInstance().NowDateTime.Hour;

    public void Refresh()
    {
        var hour = Hour;
        ChangeBgAction(night: hour is < DayFrom or >= NightFrom);

        // At 17 o'clock the night has already begun. Checking more often than necessary does no harm.
        var isNearChange = hour is 3 or 4 or 16 or 17;
        CheckAgainIn(isNearChange ? SecondsBetweenChecksNearChange : SecondsBetweenChecks);
    }

    /// <summary>Shows another time of day for some seconds. This is for developers.</summary>
    public void testFun()
    {
        CheckAgainIn(TestSeconds);
        testChange = !testChange;
        ChangeBgAction(testChange);
    }

    public void PlayMusic() => (isNight ? StudioMusic.Night : StudioMusic.Day).Play();

    private void CheckAgainIn(float seconds)
    {
        timer.step = seconds;
        timer.StepEvent = Refresh;
        timer.RePlay();
    }

    private void ChangeBgAction(bool night)
    {
        var fades = hasShown && night != isNight;
        isNight = night;
        hasShown = true;
        var shown = night ? nightBg : morningBg;

        // The picture was unloaded when it was last hidden.
        shown.ResetSprite(shown.m_atlasName, shown.m_spriteName);
        shown.Owner.SetActive(true);
        Tween.KillAllOf(this);
        if (!fades)
        {
            FinishChange();
            return;
        }

        // The picture of the night lies above the picture of the day, and only the upper one fades. So nothing behind the two
        // pictures can be seen.
        Tween.Number(this, nightBg.Alpha, night ? 1 : 0, FadeSeconds, Blend).OnComplete(FinishChange);
        PlayMusic();
    }

    private void Blend(float shareOfNight)
    {
        nightBg.Alpha = shareOfNight;
        nightBg.Opaque = shareOfNight >= 1;
        sky.Tint = Color.Lerp(dayTint, nightTint, shareOfNight);
    }

    private void FinishChange()
    {
        Blend(isNight ? 1 : 0);
        var hidden = isNight ? morningBg : nightBg;
        hidden.Owner.SetActive(false);
        hidden.DestroySprite();
    }
}
