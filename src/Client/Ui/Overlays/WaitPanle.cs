namespace Yorunami.Client;

/// <summary>
/// The busy panel of server requests. It has a layer of its own above the views, where no scene change destroys it.
/// </summary>
public sealed class WaitPanle : Component
{
    private const int HideDelayFrames = 5;

    /// <summary>Blocks every touch.</summary>
    [Wired] public Image bg = null!;

    [Wired] public SceneObject circle = null!;
    [Wired] public AlphaGroup fader = null!;

    private int? framesUntilHidden;
    private GameView? inFront;

    /// <summary>The player is seen to wait. Most replies come before.</summary>
    public bool IsSeen => circle.IsActive && circle.Get<AlphaGroup>() is { Alpha: > 0 };

    /// <summary>Refused while the loading screen is up.</summary>
    public void Show(bool showBackground = true)
    {
        if (this == null || SceneConstant.changeSceneLoading.IsUp) return;
        framesUntilHidden = null;
        Appear(showBackground, showCircle: true);
    }

    public void ShowBg()
    {
        if (this != null) Appear(showBackground: true, showCircle: false);
    }

    /// <summary>Hides a few frames later, so that the panel does not blink between two requests.</summary>
    public void DelayHide() => framesUntilHidden = HideDelayFrames;

    /// <summary>While that view is open, it can be seen and tapped whatever is waited for.</summary>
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
        if (--framesUntilHidden <= 0) Hide();
    }

    private void KeepOutOfTheWay()
    {
        bg.Touchable = inFront is not { IsClosed: false };
        fader.Alpha = bg.Touchable ? 1 : 0;
    }

    private void Appear(bool showBackground, bool showCircle)
    {
        Owner.SetActive(true);
        KeepOutOfTheWay();
        bg.Enabled = showBackground;
        circle.SetActive(showCircle);
    }
}
