namespace Yorunami.Client;

/// <summary>The base of all views that fill the screen. They hide the view beneath, and a curtain covers the change.</summary>
public abstract class ScreenView : GameView
{
    // How many seconds the other tabs wait, so that they don't slow down the opening.
    private const float SecondsToSettle = 0.5f;

    protected ScreenView() => isHideParentPanel = true;

    protected override void OnStarted()
    {
        base.OnStarted();
        Delay(PaintOtherTabs, SecondsToSettle);
    }

    // Paints the figures on tabs that aren't open yet, so that they are seen at once when the tab is opened.
    private void PaintOtherTabs()
    {
        foreach (var figure in Owner.GetAllInTree<Figure>(includeInactive: true))
        {
            var isOnOtherTab = !figure.IsRunning;
            if (isOnOtherTab && figure.MayComeLate) figure.Prepare(heroHeight: figure.Transform.LocalScale.Y);
        }
    }
}
