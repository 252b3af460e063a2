namespace Yorunami.Client;

/// <summary>One day's place on a stamp card.</summary>
public abstract class BonusDay : Component
{
    private const float FadeSeconds = 0.4f, FallSeconds = 0.8f, Raised = 1.5f;
    private const int BackgroundFades = 5;

    [Wired] public Image imgClear = null!, imgClearBg = null!;
    [Wired] public Text textTime = null!, textCount = null!;
    [Wired] public SceneObject today = null!, festive = null!;

    private Sequence? myTweenBg, myTweenClear;
    private bool clearSoundPlayed;

    public bool IsStamped => imgClear.Owner.ActiveSelf;

    public void setCleared(bool cleared)
    {
        imgClear.Owner.SetActive(cleared);
        imgClearBg.Owner.SetActive(cleared);
    }

    /// <summary>The stamp falls while the place pulses. It sounds only the first time.</summary>
    public void showClearEffect()
    {
        if (!clearSoundPlayed) UiSound.Play("_04_Clear");
        clearSoundPlayed = true;
        setCleared(true);
        effectBgBegin();
        effectClearBegin();
    }

    /// <param name="clearCount">The days that were stamped before today.</param>
    protected void ShowDay(int day, int clearCount, int amount, bool isFestive)
    {
        (textTime.Value, textCount.Value) = ($"{day}日目", GameUtilTool.Times(amount));
        today.SetActive(day == clearCount + 1);
        festive.SetActive(isFestive);
        setCleared(day <= clearCount);

        // No two stamps by hand sit alike.
        imgClear.Transform.LocalAngles = new Vector3(0, 0, 12 - day * 7 % 23);
    }

    private void effectBgBegin()
    {
        myTweenBg?.Kill();
        (myTweenBg, imgClearBg.Alpha) = (new Sequence(this), 0);
        for (var pass = 1; pass <= BackgroundFades; pass++)
            myTweenBg.Then(imgClearBg.TweenAlpha(pass % 2, FadeSeconds).Eased(Ease.OutQuad));
    }

    private void effectClearBegin()
    {
        myTweenClear?.Kill();
        (imgClear.Alpha, imgClear.Transform.LocalScale) = (0, new Vector3(Raised));
        myTweenClear = new Sequence(this).Then(imgClear.TweenAlpha(1, FadeSeconds).Eased(Ease.OutQuad))
            .With(imgClear.Transform.TweenScale(1, FallSeconds).Eased(Ease.InOutBack));
    }
}
