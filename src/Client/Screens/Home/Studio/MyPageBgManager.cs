namespace Yorunami.Client;

/// <summary>Day and night in the studio, by the server's clock. Only the picture that shows is kept in memory.</summary>
public sealed class MyPageBgManager : Component
{
    private const float FadeSeconds = 2, Soon = 60, Later = 1800, TestSeconds = 5;

    [Wired] public UITimer timer = null!;
    [Wired] public GameImage nightBg = null!, morningBg = null!;

    /// <summary>What moves in the sky takes the hour's colour.</summary>
    [Wired] public AlphaGroup sky = null!;

    public Color dayTint = Color.White, nightTint = Color.White;

    private bool testChange = true, hasShown;

    public bool isNight { get; private set; }

    private static int Hour => GlobalManager.GetInstance().NowDateTime.Hour;

    public void Refresh()
    {
        var hour = Hour;
        ChangeBgAction(hour is < 5 or > 16);
        CheckAgainIn(hour is 3 or 4 or 16 or 17 ? Soon : Later);
    }

    /// <summary>Shows the other time of day for a moment.</summary>
    public void testFun()
    {
        CheckAgainIn(TestSeconds);
        ChangeBgAction(testChange = !testChange);
    }

    public void PlayMusic() => (isNight ? StudioMusic.Night : StudioMusic.Day).Play();

    private void CheckAgainIn(float seconds)
    {
        (timer.step, timer.StepEvent) = (seconds, Refresh);
        timer.RePlay();
    }

    // The night lies over the day, so it alone fades and nothing behind the two ever shines through.
    private void ChangeBgAction(bool night)
    {
        var fades = hasShown && night != isNight;
        (isNight, hasShown) = (night, true);
        var shown = night ? nightBg : morningBg;
        shown.ResetSprite(shown.m_atlasName, shown.m_spriteName);
        shown.Owner.SetActive(true);
        Tween.KillAllOf(this);
        if (!fades)
        {
            Settle();
            return;
        }

        Tween.Number(this, nightBg.Alpha, night ? 1 : 0, FadeSeconds, Blend).OnComplete(Settle);
        PlayMusic();
    }

    private void Blend(float night)
    {
        (nightBg.Alpha, nightBg.Opaque) = (night, night >= 1);
        sky.Tint = Color.Lerp(dayTint, nightTint, night);
    }

    private void Settle()
    {
        Blend(isNight ? 1 : 0);
        var hidden = isNight ? morningBg : nightBg;
        hidden.Owner.SetActive(false);
        hidden.DestroySprite();
    }
}
