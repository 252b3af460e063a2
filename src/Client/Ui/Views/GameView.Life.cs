namespace Yorunami.Client;

// What others may ask about the view's life, and all that changes it.
public partial class GameView
{
    private readonly ViewLife life = new();

    public ViewStage Stage => life.Stage;

    /// <inheritdoc cref="Yorunami.Client.Opening"/>
    public Opening Opening => life.Opening;

    /// <summary>From the call of <see cref="Close"/>, or the clearing of all views, until it is opened again.</summary>
    public bool IsClosed => Opening.IsOver;

    public GameViewState gameViewState => IsClosed ? GameViewState.CLOSE : GameViewState.OPEN;

    /// <summary>It has finished showing. A closed view goes on with what it does each frame until it is out of sight.</summary>
    public bool isShowComplete => Stage is ViewStage.Shown or ViewStage.Leaving;

    /// <summary>Since the opening nothing has been chosen on the view but what it begins with.</summary>
    public bool isOpenUI { get; private set; }

    /// <summary>Nobody can have read it yet.</summary>
    public bool IsNew => Clock.UnscaledTime - life.Since < Sight.SecondsToRead;

    /// <summary>How long the view has been put away; none while it is in use.</summary>
    internal double? RestedSeconds => Stage == ViewStage.Resting ? Clock.UnscaledTime - life.Since : null;

    /// <summary>Changes the page once the overlay covers the screen, if the view is then still as it is now.</summary>
    public void BehindOverlay(Action change)
    {
        var (opening, stage) = (Opening, Stage);
        SceneConstant.changePageLoading.Show(() =>
        {
            if (!IsGone && Opening == opening && Stage == stage) change();
            else SceneConstant.changePageLoading.Close();
        });
    }

    /// <summary>The choice that a view begins with makes no sound, any later one does.</summary>
    public void PlayChoiceSound(bool isSilent = false)
    {
        if (!isOpenUI && !isSilent) UiSound.Select();
        isOpenUI = false;
    }

    /// <summary>The next choice is the view's own again.</summary>
    public void BeginAnew() => isOpenUI = true;

    /// <summary>The pool hands the view out again.</summary>
    internal void TakeOut() => Enter(ViewStage.Made);

    /// <summary>Hides the view at once, whatever it was about to do.</summary>
    internal void PutAway()
    {
        ViewAnimation.CancelOn(Owner);
        Enter(ViewStage.Resting);
        Owner.SetActive(false);
    }

    /// <summary>All views have been cleared away, and with them this one, which nobody had closed.</summary>
    protected internal virtual void OnCleared() { }

    /// <summary>Closes the view where it stands, for whoever clears all views next.</summary>
    protected void MarkClosed() => Enter(ViewStage.Leaving);

    // What it opened as it started may cover it already.
    private void FinishArriving()
    {
        if (Stage == ViewStage.Arriving) Enter(ViewStage.Shown);
    }

    // A closed view may still be moving, and does not come back by that.
    private void Advance(ViewStage stage)
    {
        if (!IsClosed) Enter(stage);
    }

    private bool Enter(ViewStage stage)
    {
        var isDone = life.Enter(stage);
        if (IsClosed) StopListening();
        return isDone;
    }
}
