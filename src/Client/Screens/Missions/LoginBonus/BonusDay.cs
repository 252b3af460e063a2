namespace Yorunami.Client;

/// <summary>A day on a stamp card, with its reward and its stamp.</summary>
public abstract class BonusDay : Component
{
    private const float FadeSeconds = 0.4f, FallSeconds = 0.8f, StartScale = 1.5f;

    // An odd number, so that the background is visible at the end.
    private const int BackgroundFades = 5;

    [Wired] public Image imgClear = null!, imgClearBg = null!;
    [Wired] public Text textTime = null!, textCount = null!;
    [Wired] public SceneObject today = null!, highlight = null!;

    private Sequence? myTweenBg, myTweenClear;
    private bool clearSoundPlayed;

    public bool IsStamped => imgClear.Owner.ActiveSelf;

    public void setCleared(bool cleared)
    {
        imgClear.Owner.SetActive(cleared);
        imgClearBg.Owner.SetActive(cleared);
    }

    public void showClearEffect()
    {
        // The card for a special event starts this effect a second time, which makes no sound.
        if (!clearSoundPlayed) UiSound.Play("_04_Clear");
        clearSoundPlayed = true;
        setCleared(true);
        effectBgBegin();
        effectClearBegin();
    }

    protected void ShowDay(int day, int stampsBeforeToday, int amount, bool isHighlighted)
    {
        textTime.Value = $"{day}日目";
        textCount.Value = GameUtilTool.Times(amount);
        today.SetActive(day == stampsBeforeToday + 1);
        highlight.SetActive(isHighlighted);
        setCleared(day <= stampsBeforeToday);

        // Each stamp is turned a little differently, as if it were made by hand.
        imgClear.Transform.LocalAngles = new Vector3(0, 0, 12 - day * 7 % 23);
    }

    private void effectBgBegin()
    {
        myTweenBg?.Kill();
        myTweenBg = new Sequence(this);
        imgClearBg.Alpha = 0;
        for (var pass = 1; pass <= BackgroundFades; pass++)
            myTweenBg.Then(imgClearBg.TweenAlpha(pass % 2, FadeSeconds).Eased(Ease.OutQuad));
    }

    private void effectClearBegin()
    {
        myTweenClear?.Kill();
        imgClear.Alpha = 0;
        imgClear.Transform.LocalScale = new Vector3(StartScale);
        myTweenClear = new Sequence(this).Then(imgClear.TweenAlpha(1, FadeSeconds).Eased(Ease.OutQuad))
            .With(imgClear.Transform.TweenScale(1, FallSeconds).Eased(Ease.InOutBack));
    }
}
