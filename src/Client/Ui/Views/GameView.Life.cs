namespace Yorunami.Client;

public partial class GameView
{
    private readonly ViewLife life = new();

    public ViewStage Stage => life.Stage;

    /// <inheritdoc cref="Yorunami.Client.Opening"/>
    public Opening Opening => life.Opening;

    /// <summary>Whether the view is closed. It may still be seen while it disappears.</summary>
    public bool IsClosed => Opening.IsOver;

    public GameViewState gameViewState => IsClosed ? GameViewState.CLOSE : GameViewState.OPEN;

    /// <summary>
    /// Whether the view has appeared. It may still be moving to its place. After the view was closed, this stays true until the
    /// view has disappeared.
    /// </summary>
    public bool isShowComplete => Stage is ViewStage.Shown or ViewStage.Leaving;

    /// <summary>Whether the view was just opened, and hasn't chosen its first tab or entry yet.</summary>
    public bool isOpenUI { get; private set; }

    /// <summary>Whether the view has appeared so recently that the player can't have read it yet.</summary>
    public bool IsNew => Clock.UnscaledTime - life.Since < Sight.SecondsToRead;

    /// <summary>For how many seconds the view's object has been kept unused, or null if it is in use.</summary>
    internal double? RestedSeconds => Stage == ViewStage.Resting ? Clock.UnscaledTime - life.Since : null;

    /// <summary>
    /// Covers the screen with the curtain, and then makes a change. If this view was opened or closed meanwhile, the screen is
    /// only uncovered again.
    /// </summary>
    /// <param name="change">Opens or closes a view, which then uncovers the screen.</param>
    public void BehindOverlay(Action change)
    {
        var opening = Opening;
        var stage = Stage;
        SceneConstant.changePageLoading.Show(() =>
        {
            var isUnchanged = !IsGone && Opening == opening && Stage == stage;
            if (isUnchanged) change();
            else SceneConstant.changePageLoading.Close();
        });
    }

    /// <summary>
    /// Plays the sound for the choice of a tab or an entry. The first choice after the view's opening is silent, since the view
    /// makes it by itself.
    /// </summary>
    public void PlayChoiceSound(bool isSilent = false)
    {
        if (!isOpenUI && !isSilent) UiSound.Select();
        isOpenUI = false;
    }

    /// <summary>
    /// Says that the view will choose a tab or an entry by itself, as after its opening. So the next
    /// <see cref="PlayChoiceSound"/> is silent.
    /// </summary>
    public void SilenceNextChoice() => isOpenUI = true;

    /// <summary>Takes the view's object back into use after <see cref="PutAway"/>, so that it can be opened again.</summary>
    internal void TakeOut() => Enter(ViewStage.Made);

    /// <summary>Hides the view at once, and keeps its object to be used again.</summary>
    internal void PutAway()
    {
        ViewAnimation.CancelOn(Owner);
        Enter(ViewStage.Resting);
        Owner.SetActive(false);
    }

    /// <summary>Called if this view is still open when all views are removed, for example because the scene changes.</summary>
    protected internal virtual void OnCleared() { }

    /// <summary>Makes the view count as closed, although it stays visible.</summary>
    protected void MarkClosed() => Enter(ViewStage.Leaving);

    // The arrival ends when the view is set up or when it has moved in, whichever comes first. If this view opened another one at
    // its start, it is Covered already, and stays so.
    private void FinishArriving()
    {
        if (Stage == ViewStage.Arriving) Enter(ViewStage.Shown);
    }

    // A closed view may still be moving. When this movement ends, the view must stay closed.
    private void EnterUnlessClosed(ViewStage stage)
    {
        if (!IsClosed) Enter(stage);
    }

    private bool Enter(ViewStage stage)
    {
        var hasEntered = life.Enter(stage);
        if (IsClosed) StopListening();
        return hasEntered;
    }
}
