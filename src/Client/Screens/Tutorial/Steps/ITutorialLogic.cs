namespace Yorunami.Client;

/// <summary>One tutorial, as its controller sees it: a stage of the main tutorial, or the introduction of a feature.</summary>
public interface ITutorialLogic : IDisposable
{
    void StartLogic();

    void SetEndAction(Action act);

    /// <summary>A feature's introduction counts as done when it ends, instead of as soon as its news has been read.</summary>
    bool IsOnEndSave();
}
