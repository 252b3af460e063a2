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

        // A press counts only when its taker has been in sight for a while. So the taker is looked for even without a press, as
        // soon as something has changed.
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

        // A view presses its own button. Only the buttons of a guide, which belong to no view, are pressed here.
        if (button is not null && button.GetInParents<GameView>() == null) Shortcut.Press(button);
        else views.OnBackKey();
    }
}
