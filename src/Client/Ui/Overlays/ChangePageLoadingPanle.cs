namespace Yorunami.Client;

/// <summary>Covers the screen with a curtain while one page is replaced by another.</summary>
public sealed class ChangePageLoadingPanle : Component
{
    [Wired] public AlphaGroup canvasGroup = null!;
    [Wired] public PageCurtain curtain = null!;

    /// <summary>How many seconds the panel needs to fade in, and to fade out.</summary>
    public float loadingTime = 1;

    /// <summary>The alpha at which the panel starts to fade in, and to which it fades out.</summary>
    public float startAlpha = 0.5f;

    private ChangePageLoadingPanleState state;
    private bool isPlaying;
    private Action? _showComplete;

    private enum ChangePageLoadingPanleState
    {
        UNKNOWN,
        SHOWING,
        REDY_CLOSE,
        CLOSEING,
    }

    /// <summary>Whether the panel is still fading in, over the old page.</summary>
    public bool IsCovering => isPlaying && state == ChangePageLoadingPanleState.SHOWING;

    /// <summary>Covers the screen and then calls back. If the panel is shown already, it calls back at once.</summary>
    public void Show(Action? showComplete)
    {
        if (Owner.ActiveSelf)
        {
            showComplete?.Invoke();
            return;
        }

        Owner.SetActive(true);
        _showComplete = showComplete;
        curtain.DrawIn(loadingTime);
        Fade(ChangePageLoadingPanleState.SHOWING, startAlpha, 1, Ease.OutExpo, Covered);
    }

    public void NoAnimationShow()
    {
        canvasGroup.Alpha = 1;
        curtain.Cover();
        Owner.SetActive(true);
    }

    /// <summary>Uncovers the screen. If the panel is still fading in, it first covers the screen completely.</summary>
    public void Close()
    {
        if (Owner.ActiveSelf) state = ChangePageLoadingPanleState.REDY_CLOSE;
    }

    protected override void OnFrame()
    {
        if (isPlaying || state != ChangePageLoadingPanleState.REDY_CLOSE) return;
        curtain.DrawAway();
        Fade(ChangePageLoadingPanleState.CLOSEING, 1, startAlpha, Ease.InExpo, Vanish);
    }

    // With these eases the panel is opaque for nearly the whole time. A transparent curtain would look dirty.
    private void Fade(ChangePageLoadingPanleState during, float from, float to, Ease ease, Action then)
    {
        isPlaying = true;
        state = during;
        canvasGroup.Alpha = from;
        Tween.Number(this, from, to, loadingTime, alpha => canvasGroup.Alpha = alpha).Eased(ease).Unscaled().OnComplete(() =>
        {
            isPlaying = false;
            then();
        });
    }

    private void Covered()
    {
        var waiting = _showComplete;
        _showComplete = null;
        waiting?.Invoke();
    }

    private void Vanish()
    {
        state = ChangePageLoadingPanleState.UNKNOWN;
        Owner.SetActive(false);

        // Each of these events is the one for which some guides wait.
        GlobalEvent.inst.Dispatch(GlobalEventType.TutorialWaitSomething);
        GlobalEvent.inst.Dispatch(GlobalEventType.OnChangeViewEnd);
        EngineEventManager.Post(EngineEventType.OnChangeViewEnd);
    }
}
