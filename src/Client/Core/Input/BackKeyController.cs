namespace Yorunami.Client;

/// <summary>Lets the back key press the button that takes it, or close the foremost view.</summary>
public sealed class BackKeyController : Component
{
    private readonly Sight sight = new();

    private SceneObject? takerOfNextPress;

    private SceneObject? newestButtonAtLastSearch;

    // Whether the key is held down.
    private bool lockEscape;

    protected override void OnFrame()
    {
        var wasHeld = lockEscape;
        lockEscape = Input.IsHeld(Key.Escape);
        var isPressed = lockEscape && !wasHeld;

        // A press counts only when its taker has been in sight for a while. So the taker is searched for even without a press,
        // whenever it may have changed.
        var isSearchDue = takerOfNextPress is null || newestButtonAtLastSearch != TakesEsc.Latest || sight.IsWatchDue;
        if (!isPressed && !isSearchDue) return;

        newestButtonAtLastSearch = TakesEsc.Latest;
        var views = ViewController.GetInstance();
        var button = TakesEsc.Foremost;
        takerOfNextPress = button ?? views.TakerOfBackKey;
        sight.Watch(takerOfNextPress);
        if (!isPressed || takerOfNextPress is null) return;
        var counts = sight.TakePress();
        if (!counts) return;

        // A view presses its own button. Only the buttons of a guide, which belong to no view, are pressed here.
        if (button is not null && button.GetInParents<GameView>() == null) Shortcut.Press(button);
        else views.OnBackKey();
    }
}
