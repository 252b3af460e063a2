namespace Yorunami.Client;

/// <summary>
/// The panel that is shown while the game waits for the server. It lies above all views, and stays when the scene changes.
/// </summary>
public sealed class WaitPanle : Component
{
    private const int HideDelayFrames = 5;

    /// <summary>The background, which keeps all touches from the views.</summary>
    [Wired] public Image bg = null!;

    [Wired] public SceneObject circle = null!;
    [Wired] public AlphaGroup fader = null!;

    private int? framesUntilHidden;
    private GameView? inFront;

    /// <summary>Whether the player sees the spinning circle. It appears late, so that short waits don't show it.</summary>
    public bool IsSeen => circle.IsActive && circle.Get<AlphaGroup>() is { Alpha: > 0 };

    public void Show(bool showBackground = true)
    {
        // Requests call the panel with "?.", which doesn't notice that it was destroyed.
        if (this == null || SceneConstant.changeSceneLoading.IsUp) return;
        framesUntilHidden = null;
        Appear(showBackground, showCircle: true);
    }

    /// <summary>
    /// Shows only the background. Unlike <see cref="Show"/>, this also works during the loading screen, and a
    /// <see cref="DelayHide"/> before it still hides the panel.
    /// </summary>
    public void ShowBg()
    {
        if (this != null) Appear(showBackground: true, showCircle: false);
    }

    /// <summary>Hides the panel a few frames later, so that it doesn't flicker between two requests.</summary>
    public void DelayHide() => framesUntilHidden = HideDelayFrames;

    /// <summary>Makes the panel invisible, and lets touches through, as long as this view is open.</summary>
    public void StandBehind(GameView? view)
    {
        inFront = view;
        KeepOutOfTheWay();
    }

    public void Hide()
    {
        framesUntilHidden = null;
        if (this != null) Owner.SetActive(false);
    }

    protected override void OnFrame()
    {
        KeepOutOfTheWay();

        if (framesUntilHidden is null) return;
        framesUntilHidden--;
        if (framesUntilHidden <= 0) Hide();
    }

    private void KeepOutOfTheWay()
    {
        var isViewInFront = inFront is { IsClosed: false };
        bg.Touchable = !isViewInFront;
        fader.Alpha = isViewInFront ? 0 : 1;
    }

    private void Appear(bool showBackground, bool showCircle)
    {
        Owner.SetActive(true);
        KeepOutOfTheWay();
        bg.Enabled = showBackground;
        circle.SetActive(showCircle);
    }
}
