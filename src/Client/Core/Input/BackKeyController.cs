namespace Yorunami.Client;

/// <summary>Turns each press of the back key into one back action.</summary>
public sealed class BackKeyController : Component
{
    private bool lockEscape, isScenePlaying;

    protected override void OnFrame()
    {
        var (wasHeld, wasPlaying) = (lockEscape, isScenePlaying);
        (lockEscape, isScenePlaying) = (Input.IsHeld(Key.Escape), NovraManager.Instance is { IsPlaying: true });

        // While a story scene or a guide's pages lie over the views, they take neither touches nor keys. Nor do the views get the
        // press that has just ended a scene.
        if (!lockEscape || wasHeld || wasPlaying || isScenePlaying) return;
        if (DebugPanel.TakesBackKey()) return;
        if (!TutorialViewController.Inst.TakesBackKey()) ViewController.GetInstance().OnBackKey();
    }
}
