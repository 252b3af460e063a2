namespace Yorunami.Client;

/// <summary>Turns each press of the back key into one back action.</summary>
public sealed class BackKeyController : Component
{
    private readonly Sight sight = new();
    private bool lockEscape;

    protected override void OnFrame()
    {
        var wasHeld = lockEscape;
        lockEscape = Input.IsHeld(Key.Escape);
        var isPressed = lockEscape && !wasHeld;
        if (!isPressed && !sight.IsLookDue) return;

        var (views, button) = (ViewController.GetInstance(), TakesEsc.Foremost);
        var taker = button ?? views.TakerOfBackKey;
        sight.Watch(taker);
        if (!isPressed || taker is null || !sight.Take()) return;

        // A guide lies over the views, and is none.
        if (button is not null && button.GetInParents<GameView>() == null) Shortcut.Press(button);
        else views.OnBackKey();
    }
}
