namespace Yorunami.Client;

/// <summary>Covers the screen while one page takes the place of another.</summary>
public sealed class ChangePageLoadingPanle : Component
{
    [Wired] public AlphaGroup canvasGroup = null!;
    [Wired] public PageCurtain curtain = null!;
    public float loadingTime = 1;

    /// <summary>Where the fade-in starts and the fade-out ends.</summary>
    public float startAlpha = 0.5f;

    private ChangePageLoadingPanleState state;
    private bool isPlaying;
    private Action? _showComplete;

    private enum ChangePageLoadingPanleState
    {
        UNKNOWN,
        REDY_SHOW,
        SHOWING,
        REDY_CLOSE,
        CLOSEING,
    }

    /// <summary>The old page still shows through.</summary>
    public bool IsCovering => isPlaying && state == ChangePageLoadingPanleState.SHOWING;

    /// <summary>Calls back once the screen is covered; at once when the panel is up already: nobody waits for ever.</summary>
    public void Show(Action? showComplete)
    {
        if (isPlaying || Owner.ActiveSelf || state != ChangePageLoadingPanleState.UNKNOWN)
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

    // The eases keep the curtain opaque while it is seen: half clear, it only looks murky.
    private void Fade(ChangePageLoadingPanleState during, float from, float to, Ease ease, Action then)
    {
        (isPlaying, state, canvasGroup.Alpha) = (true, during, from);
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
        GlobalEvent.inst.Dispatch(GlobalEventType.TutorialWaitSomething);
        GlobalEvent.inst.Dispatch(GlobalEventType.OnChangeViewEnd);
        EngineEventManager.Post(EngineEventType.OnChangeViewEnd);
    }
}
