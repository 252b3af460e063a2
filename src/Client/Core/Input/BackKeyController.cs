namespace Yorunami.Client;

/// <summary>Turns each press of the back key into one back action.</summary>
public sealed class BackKeyController : Component
{
    private bool lockEscape;

    protected override void OnFrame()
    {
        var wasHeld = lockEscape;
        lockEscape = Input.IsHeld(Key.Escape);
        if (lockEscape && !wasHeld) ViewController.GetInstance().OnBackKey();
    }
}
