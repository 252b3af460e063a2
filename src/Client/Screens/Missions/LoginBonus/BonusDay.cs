namespace Yorunami.Client;

/// <summary>One day's place on a stamp card.</summary>
public abstract class BonusDay : Component
{
    private const float FadeSeconds = 0.4f, FallSeconds = 0.8f, Raised = 1.5f;
    private const int BackgroundFades = 5;

    [Wired] public Image imgClear = null!, imgClearBg = null!;
    [Wired] public Text textTime = null!, textCount = null!;
    [Wired] public SceneObject today = null!, festive = null!;

    private Tween? stamping;

    public bool IsStamped => imgClear.Owner.ActiveSelf;

    public void setCleared(bool cleared)
    {
        imgClear.Owner.SetActive(cleared);
        imgClearBg.Owner.SetActive(cleared);
    }

    /// <summary>The stamp falls while the place pulses. It sounds only the first time.</summary>
    public void showClearEffect()
    {
        if (stamping is null) UiSound.Play("_04_Clear");
        stamping?.Kill();
        setCleared(true);
        (imgClear.Alpha, imgClearBg.Alpha, imgClear.Transform.LocalScale) = (0, 0, new Vector3(Raised));
        var effect = new Sequence(this);
        for (var pass = 1; pass <= BackgroundFades; pass++)
            effect.Then(imgClearBg.TweenAlpha(pass % 2, FadeSeconds).Eased(Ease.OutQuad));
        stamping = effect.At(0, imgClear.TweenAlpha(1, FadeSeconds).Eased(Ease.OutQuad))
            .At(0, imgClear.Transform.TweenScale(1, FallSeconds).Eased(Ease.InOutBack));
    }

    /// <param name="clearCount">The days that were stamped before today.</param>
    protected void ShowDay(int day, int clearCount, int amount, bool isFestive)
    {
        (textTime.Value, textCount.Value) = ($"{day}日目", "×" + GameUtilTool.NumberThreeSprite(amount));
        today.SetActive(day == clearCount + 1);
        festive.SetActive(isFestive);
        setCleared(day <= clearCount);

        // No two stamps by hand sit alike.
        imgClear.Transform.LocalAngles = new Vector3(0, 0, 12 - day * 7 % 23);
    }
}
