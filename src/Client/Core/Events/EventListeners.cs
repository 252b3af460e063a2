namespace Yorunami.Client;

/// <summary>
/// Adds an object's listeners to the two event buses, and remembers them. So the object can remove them all at once.
/// </summary>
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
        // Unlike the other bus, this one would call a listener as often as it was added.
        var isNew = keyed.Add((key, listener));
        if (isNew) GlobalEvent.inst.AddEvent(key, listener);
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

    public void Suspend()
    {
        foreach (var (eventType, callback) in named) Bus.RemoveEventListener(eventType, callback);
        foreach (var (key, listener) in keyed) GlobalEvent.inst.RemoveEvent(key, listener);
    }

    public void Resume()
    {
        // The listeners may still be on the buses.
        Suspend();
        foreach (var (eventType, callback) in named) Bus.AddEventListener(eventType, callback);
        foreach (var (key, listener) in keyed) GlobalEvent.inst.AddEvent(key, listener);
    }
}
