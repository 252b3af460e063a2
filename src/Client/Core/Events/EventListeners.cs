namespace Yorunami.Client;

/// <summary>The listeners that one owner has put on the two event buses, so that it can take away exactly its own.</summary>
public sealed class EventListeners
{
    private readonly HashSet<(string EventType, EngineEventManager.EventCallback Callback)> named = [];
    private readonly HashSet<(Enum Key, Action<object?[]> Listener)> keyed = [];

    private static EngineEventManager Bus => EngineEventManager.GetInstance();

    public void Add(string eventType, EngineEventManager.EventCallback callback)
    {
        named.Add((eventType, callback));
        Bus.AddEventListener(eventType, callback);
    }

    public void Add(Enum key, Action<object?[]> listener)
    {
        if (keyed.Add((key, listener))) GlobalEvent.inst.AddEvent(key, listener);
    }

    public void Remove(string eventType, EngineEventManager.EventCallback callback)
    {
        named.Remove((eventType, callback));
        Bus.RemoveEventListener(eventType, callback);
    }

    public void RemoveAll()
    {
        Suspend();
        named.Clear();
        keyed.Clear();
    }

    /// <summary>Takes all off the buses, and remembers them for <see cref="Resume"/>.</summary>
    public void Suspend()
    {
        foreach (var (eventType, callback) in named) Bus.RemoveEventListener(eventType, callback);
        foreach (var (key, listener) in keyed) GlobalEvent.inst.RemoveEvent(key, listener);
    }

    public void Resume()
    {
        Suspend();
        foreach (var (eventType, callback) in named) Bus.AddEventListener(eventType, callback);
        foreach (var (key, listener) in keyed) GlobalEvent.inst.AddEvent(key, listener);
    }
}
