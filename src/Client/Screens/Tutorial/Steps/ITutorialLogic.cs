namespace Yorunami.Client;

/// <summary>A stage of the main tutorial, or the guide to a feature.</summary>
public interface ITutorialLogic : IDisposable
{
    void StartLogic();

    void SetEndAction(Action act);

    /// <summary>
    /// Whether the guide to a feature counts as done only at its end. If not, it counts as done as soon as the player has read
    /// that the feature has opened.
    /// </summary>
    bool IsOnEndSave();
}
