namespace Yorunami.Client;

/// <summary>A whole screen: it hides the one beneath, changes behind the curtain, and the back key closes it.</summary>
public abstract class ScreenView : GameView
{
    protected ScreenView() => isHideParentPanel = true;

    protected override void OnBackKey() => Close();
}
