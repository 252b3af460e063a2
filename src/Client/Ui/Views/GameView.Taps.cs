/*
 * Acts on a tap before posting it, so an exception in act prevents the event.
 */
namespace Yorunami.Client;

public partial class GameView
{
    protected static void HandleAndPost<T>(T tapped, string eventType, Action<T> act)
    {
        act(tapped);
        EngineEventManager.Post(eventType, tapped);
    }
}
