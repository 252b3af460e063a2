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

    private int? framesUntilHidden;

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

    public void Hide()
    {
        framesUntilHidden = null;
        if (this != null) Owner.SetActive(false);
    }

    protected override void OnFrame()
    {
        if (--framesUntilHidden <= 0) Hide();
    }

    private void Appear(bool showBackground, bool showCircle)
    {
        Owner.SetActive(true);
        bg.Enabled = showBackground;
        circle.SetActive(showCircle);
    }
}
