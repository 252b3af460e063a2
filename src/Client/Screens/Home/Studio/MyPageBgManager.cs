namespace Yorunami.Client;

/// <summary>
/// The home screen's background, a studio by day or by night. The server's clock decides which. Only the picture that is
/// visible is kept in memory.
/// </summary>
public sealed class MyPageBgManager : Component
{
    private const float FadeSeconds = 2, TestSeconds = 5;

    // The seconds until the background looks at the clock again: near a change between day and night, and at other times.
    private const float Soon = 60, Later = 1800;

    [Wired] public UITimer timer = null!;
    [Wired] public GameImage nightBg = null!, morningBg = null!;

    /// <summary>The moving things in the sky. They have another colour by day than by night.</summary>
    [Wired] public AlphaGroup sky = null!;

    public Color dayTint = Color.White, nightTint = Color.White;

    // Whether the last call of testFun has shown the night. If not, it has shown the day.
    private bool testChange = true;

    // Whether a background has been shown before.
    private bool hasShown;

    public bool isNight { get; private set; }

    private static int Hour => GlobalManager.GetInstance().NowDateTime.Hour;

    public void Refresh()
    {
        // The night begins at 17 o'clock and ends at 5 o'clock.
        var hour = Hour;
        ChangeBgAction(hour is < 5 or > 16);

        // From 3 o'clock and from 16 o'clock on, the background looks at the clock every minute, so that it changes in time. In
        // the evening this goes on until 18 o'clock, though the change is over by then.
        var isNearChange = hour is 3 or 4 or 16 or 17;
        CheckAgainIn(isNearChange ? Soon : Later);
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
        shown.ResetSprite(shown.m_atlasName, shown.m_spriteName);
        shown.Owner.SetActive(true);
        Tween.KillAllOf(this);
        if (!fades)
        {
            Settle();
            return;
        }

        // The picture of the night lies above the picture of the day, and only the upper one fades. So nothing behind the two
        // pictures can be seen.
        Tween.Number(this, nightBg.Alpha, night ? 1 : 0, FadeSeconds, Blend).OnComplete(Settle);
        PlayMusic();
    }

    // night: How far the night has come, from 0 to 1.
    private void Blend(float night)
    {
        nightBg.Alpha = night;
        nightBg.Opaque = night >= 1;
        sky.Tint = Color.Lerp(dayTint, nightTint, night);
    }

    // Ends a change, and unloads the picture that isn't visible any more.
    private void Settle()
    {
        Blend(isNight ? 1 : 0);
        var hidden = isNight ? morningBg : nightBg;
        hidden.Owner.SetActive(false);
        hidden.DestroySprite();
    }
}
