namespace Yorunami.Client;

/// <summary>Lets the back key press the button that takes it, or close the foremost view.</summary>
public sealed class BackKeyController : Component
{
    private readonly Sight sight = new();

    /// <summary>The button or the view that the next press would reach.</summary>
    private SceneObject? taker;

    /// <summary>The newest button that takes the key, as the last search for the <see cref="taker"/> has found it.</summary>
    private SceneObject? latest;

    /// <summary>Whether the key is held down. A press that lasts counts only once.</summary>
    private bool lockEscape;

    protected override void OnFrame()
    {
        var wasHeld = lockEscape;
        lockEscape = Input.IsHeld(Key.Escape);
        var isPressed = lockEscape && !wasHeld;

        // What the key would reach has to be watched from the moment it appears: a press counts only when it has been in sight
        // for a while. So this looks for it without a press too, but only when something has changed.
        var isKnown = taker is not null && latest == TakesEsc.Latest && !sight.IsLookDue;
        if (!isPressed && isKnown) return;

        latest = TakesEsc.Latest;
        var views = ViewController.GetInstance();
        var button = TakesEsc.Foremost;
        taker = button ?? views.TakerOfBackKey;
        sight.Watch(taker);
        if (!isPressed || taker is null) return;
        var counts = sight.Take();
        if (!counts) return;

        // The buttons of a guide lie above the views, and belong to none of them.
        if (button is not null && button.GetInParents<GameView>() == null) Shortcut.Press(button);
        else views.OnBackKey();
    }
}
