namespace Yorunami.Client;

/// <summary>The notice after the logo: its text fades in, then the paper goes dark. A tap ends it.</summary>
public sealed class AlertControl : Component
{
    /// <summary>The notice's texts, which vanish as they go dark with the paper.</summary>
    [Wired] public AlphaGroup tt = null!;

    /// <summary>The paper with all that is drawn on it.</summary>
    [Wired] public AlphaGroup Bg = null!;

    [Wired] public Figure lantern = null!;
    [Wired] public Button btn = null!;
    public Action? callBack;

    private Tween? myTween;

    public void effectBegin()
    {
        tt.Alpha = 0;
        myTween?.Kill();
        myTween = tt.TweenAlpha(1, 1).Eased(Ease.Linear).OnComplete(Darken);
    }

    protected override void OnStarted() => btn.Clicked.Add(hideComplete);

    private void Darken() => myTween = Tween.To(this, () => Bg.Tint, Tint, Color.Black, 1)
        .Eased(Ease.Linear).Delayed(0.5f).OnComplete(hideComplete);

    private void Tint(Color tint) => Bg.Tint = tt.Tint = lantern.Tint = tint;

    private void hideComplete()
    {
        myTween?.Kill();
        if (callBack is null) return;
        Tint(Color.Black);
        callBack();
    }
}
