namespace Yorunami.Client;

/// <summary>
/// The notice that follows the logo. Its text fades in, and then the whole notice turns dark. A tap ends it at once.
/// </summary>
public sealed class AlertControl : Component
{
    private const float FadeInSeconds = 1, PauseSeconds = 0.5f, DarkenSeconds = 1;

    /// <summary>The notice's texts.</summary>
    [Wired] public AlphaGroup tt = null!;
    [Wired] public AlphaGroup Bg = null!;

    [Wired] public Figure lantern = null!;
    [Wired] public Button btn = null!;

    public Action? callBack;

    private Tween? myTween;

    public void effectBegin()
    {
        tt.Alpha = 0;
        myTween?.Kill();
        myTween = tt.TweenAlpha(1, FadeInSeconds).Eased(Ease.Linear).OnComplete(Darken);
    }

    protected override void OnStarted() => btn.Clicked.Add(hideComplete);

    private void Darken() => myTween = Tween.To(this, () => Bg.Tint, Tint, Color.Black, DarkenSeconds)
        .Eased(Ease.Linear).Delayed(PauseSeconds).OnComplete(hideComplete);

    private void Tint(Color tint)
    {
        Bg.Tint = tint;
        tt.Tint = tint;
        lantern.Tint = tint;
    }

    private void hideComplete()
    {
        myTween?.Kill();
        if (callBack is null) return;
        Tint(Color.Black);
        callBack();
    }
}
