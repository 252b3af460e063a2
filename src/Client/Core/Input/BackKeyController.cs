namespace Yorunami.Client;

/// <summary>Turns each press of the back key into one back action.</summary>
public sealed class BackKeyController : Component
{
    private readonly Sight sight = new();
    private SceneObject? taker, latest;
    private bool lockEscape;

    protected override void OnFrame()
    {
        var wasHeld = lockEscape;
        lockEscape = Input.IsHeld(Key.Escape);
        var isPressed = lockEscape && !wasHeld;

        // What has just come is noted at once, or the key would have to wait for it longer than a click.
        if (!isPressed && taker is not null && latest == TakesEsc.Latest && !sight.IsLookDue) return;

        latest = TakesEsc.Latest;
        var (views, button) = (ViewController.GetInstance(), TakesEsc.Foremost);
        taker = button ?? views.TakerOfBackKey;
        sight.Watch(taker);
        if (!isPressed || taker is null || !sight.Take()) return;

        // A guide lies over the views, and is none.
        if (button is not null && button.GetInParents<GameView>() == null) Shortcut.Press(button);
        else views.OnBackKey();
    }
}
