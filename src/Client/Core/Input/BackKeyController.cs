namespace Yorunami.Client;

/// <summary>Turns each press of the back key into one back action.</summary>
public sealed class BackKeyController : Component
{
    private bool lockEscape;

    protected override void OnFrame()
    {
        var wasHeld = lockEscape;
        lockEscape = Input.IsHeld(Key.Escape);

        // While a story scene or a guide's pages lie over the views, they take neither touches nor keys.
        if (!lockEscape || wasHeld || NovraManager.Instance is { IsPlaying: true }) return;
        if (DebugPanel.TakesBackKey()) return;
        if (!TutorialViewController.Inst.TakesBackKey()) ViewController.GetInstance().OnBackKey();
    }
}
