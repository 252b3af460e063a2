namespace Yorunami.Client;

public partial class GameView
{
    /// <summary>
    /// For a tap that one of the view's own cells has told of: does what it means here, and then lets others hear of it, once.
    /// </summary>
    protected static void Decide<T>(T tapped, string eventType, Action<T> act)
    {
        act(tapped);
        EngineEventManager.Post(eventType, tapped);
    }
}
