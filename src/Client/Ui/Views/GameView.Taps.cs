namespace Yorunami.Client;

public partial class GameView
{
    /// <summary>Handles a tap on something in the view, and then posts an event about it.</summary>
    protected static void HandleAndPost<T>(T tapped, string eventType, Action<T> act)
    {
        act(tapped);
        EngineEventManager.Post(eventType, tapped);
    }
}
