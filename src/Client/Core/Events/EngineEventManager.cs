namespace Yorunami.Client;

/// <summary>
/// The event bus whose events have text names. If a callback is added again for the same event, it is still called only once, but
/// now after all others. A new callback that is added during an event is called from the next event on.
/// </summary>
public sealed class EngineEventManager
{
    private static readonly PerHost<EngineEventManager> Bus = new(() => new EngineEventManager());

    private readonly Dictionary<string, EventCallback?> eventHashtable = [];

    public delegate void EventCallback(EngineEvent e);

    public IEnumerable<(string Event, Delegate Listener)> AllListeners =>
        from entry in eventHashtable
        from listener in entry.Value?.GetInvocationList() ?? []
        select (entry.Key, listener);

    public static EngineEventManager GetInstance() => Bus.Value;

    /// <summary>Calls the callbacks of an event at once. Returns whether it has any.</summary>
    public static bool Post(string eventType, object? eventParams = null)
    {
        // If nobody listens, no event object has to be made.
        if (!Bus.Value.eventHashtable.ContainsKey(eventType)) return false;
        return Bus.Value.DispatchEvent(new EngineEvent(eventType, eventParams));
    }

    public void AddEventListener(string eventType, EventCallback callback)
    {
        var others = eventHashtable.GetValueOrDefault(eventType) - callback;
        eventHashtable[eventType] = others + callback;
    }

    public void RemoveEventListener(string eventType, EventCallback callback)
    {
        var others = eventHashtable.GetValueOrDefault(eventType) - callback;
        if (others is null) eventHashtable.Remove(eventType);
        else eventHashtable[eventType] = others;
    }

    /// <summary>Calls the callbacks of an event. Returns whether it has any.</summary>
    public bool DispatchEvent(EngineEvent e)
    {
        var callbacks = eventHashtable.GetValueOrDefault(e.eventType);
        foreach (var callback in Delegate.EnumerateInvocationList(callbacks))
        {
            // A destroyed object removes its listeners only at the end of the frame. Until then they must not be called. A static
            // callback has no target.
            if (callback.Target is null || EngineObject.IsAlive(callback.Target)) callback(e);
        }

        return callbacks != null;
    }

    public void ClearEventListener() => eventHashtable.Clear();
}
