namespace Yorunami.Client;

/// <summary>A screen with tabs that can start with any of them.</summary>
public interface ITabbedView
{
    /// <summary>Chooses the tab with which the screen starts. To be called before the screen is opened.</summary>
    void StartOnTab(int tab);
}
