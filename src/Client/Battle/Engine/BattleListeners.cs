namespace Yorunami.Client;

/// <summary>The listeners that one owner has put on the event bus, so that it can take away exactly its own.</summary>
public sealed class BattleListeners
{
    private readonly HashSet<(string EventType, EngineEventManager.EventCallback Callback)> added = [];

    public void Add(string eventType, EngineEventManager.EventCallback callback)
    {
        added.Add((eventType, callback));
        EngineEventManager.GetInstance().AddEventListener(eventType, callback);
    }

    public void Remove(string eventType, EngineEventManager.EventCallback callback)
    {
        added.Remove((eventType, callback));
        EngineEventManager.GetInstance().RemoveEventListener(eventType, callback);
    }

    public void RemoveAll()
    {
        foreach (var (eventType, callback) in added.ToArray())
        {
            Remove(eventType, callback);
        }
    }
}
