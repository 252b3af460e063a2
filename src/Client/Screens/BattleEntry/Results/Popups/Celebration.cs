namespace Yorunami.Client;

/// <summary>
/// The base of the popups with good news. The first tap ends the popup's opening, and the next one closes the popup.
/// </summary>
public abstract class Celebration : Component
{
    private const string Entrance = "enter";
    private const float FadeSeconds = 0.3f;

    [Wired] public Animator animator = null!;
    [Wired] public AlphaGroup group = null!;

    /// <summary>The player's main unit, which cheers.</summary>
    [Wired] public FigureStand star = null!;

    private bool isLeaving;

    public bool canClose { get; private set; }

    /// <summary>Completed when the popup has been closed and has faded.</summary>
    public Completion Gone { get; } = new();

    public void OnCloseEvent()
    {
        if (!canClose) SkipEffEvent();
        else if (!isLeaving) Leave();
    }

    /// <summary>Called by the opening's animation when everything can be read.</summary>
    public void AllowClose()
    {
        canClose = true;

        // Until now a press ended the opening, and from now on it closes the popup. Any new subject makes the game ignore a press
        // that comes too soon.
        Subject.Set(Owner, nameof(Leave));
    }

    protected override void OnStarted()
    {
        if (DataManage.GetInstance().GetUserUnitData(DataManage.Player.mainUnitId) is { } unit) Cheer(unit);
    }

    private void Cheer(UserUnitData unit)
    {
        star.Show(unit.structureData);
        star.Keep(FigureStates.Win);
        new UnitVoice(unit).Cheer();
    }

    private void SkipEffEvent()
    {
        animator.Sample(Entrance, animator.ClipLength(Entrance));
        animator.Freeze();
        AllowClose();
    }

    private void Leave()
    {
        isLeaving = true;
        UiSound.Tap();
        group.TweenAlpha(0, FadeSeconds).OnComplete(() =>
        {
            Owner.Destroy();
            Gone.Complete();

            // This tells that the popup has gone. The box with received presents closes then, too.
            EngineEventManager.Post(EngineEventType.BATTLE_RANK_UP_IMAGE_FILL_CALLBACK);
        });
    }
}
