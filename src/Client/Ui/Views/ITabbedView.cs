namespace Yorunami.Client;

public interface ITabbedView
{
    /// <summary>To be called before the screen is opened.</summary>
    void StartOnTab(int tab);
}
