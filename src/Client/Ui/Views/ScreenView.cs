namespace Yorunami.Client;

/// <summary>A whole screen: it hides the one beneath and changes behind the curtain.</summary>
public abstract class ScreenView : GameView
{
    /// <summary>The opening has the machine to itself.</summary>
    private const float SecondsToSettle = 0.5f;

    protected ScreenView() => isHideParentPanel = true;

    protected override void OnStarted()
    {
        base.OnStarted();
        Delay(PaintOtherTabs, SecondsToSettle);
    }

    /// <summary>Who stands on a tab that isn't shown yet is there as soon as it is.</summary>
    private void PaintOtherTabs()
    {
        foreach (var figure in Owner.GetAllInTree<Figure>(includeInactive: true))
            if (figure is { MayComeLate: true, IsRunning: false }) figure.Prepare(figure.Transform.LocalScale.Y);
    }
}
