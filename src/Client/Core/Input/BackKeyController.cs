namespace Yorunami.Client;

/// <summary>Turns each press of the back key into one back action.</summary>
public sealed class BackKeyController : Component
{
    private readonly Sight sight = new();
    private bool lockEscape, isScenePlaying;

    protected override void OnFrame()
    {
        var (wasHeld, wasPlaying) = (lockEscape, isScenePlaying);
        (lockEscape, isScenePlaying) = (Input.IsHeld(Key.Escape), NovraManager.Instance is { IsPlaying: true });

        // While a story scene lies over the views, they take neither touches nor keys. Nor do they get the press that has just
        // ended it.
        var isCovered = wasPlaying || isScenePlaying;
        var (guide, views) = (TutorialViewController.Inst, ViewController.GetInstance());
        sight.Watch(isCovered ? null : guide.TakerOfBackKey ?? views.TakerOfBackKey);
        if (!lockEscape || wasHeld || isCovered || DebugPanel.TakesBackKey() || !sight.Take()) return;
        if (!guide.TakesBackKey()) views.OnBackKey();

        // A view may stay and have left only a part of it.
        sight.Watch(null);
    }
}
