namespace Yorunami.Client;

/// <summary>A screen that can be asked, before it opens, to begin on one of its tabs.</summary>
public interface ITabbedView
{
    void StartOnTab(int tab);
}
