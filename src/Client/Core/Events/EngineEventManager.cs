namespace Yorunami.Client;

/// <summary>
/// The string-keyed event bus. It holds a callback once, at its latest place, and calls a snapshot of the list.
/// </summary>
public sealed class EngineEventManager
{
    private static readonly PerHost<EngineEventManager> Bus = new(() => new EngineEventManager());

    private readonly Dictionary<string, EventCallback?> eventHashtable = [];

    public delegate void EventCallback(EngineEvent e);

    public IEnumerable<(string Event, Delegate Listener)> AllListeners =>
        eventHashtable.SelectMany(entry => entry.Value?.GetInvocationList() ?? [], (entry, listener) => (entry.Key, listener));

    public static EngineEventManager GetInstance() => Bus.Value;

    /// <summary>Dispatches a new event on the bus.</summary>
    public static bool Post(string eventType, object? eventParams = null) =>
        Bus.Value.eventHashtable.ContainsKey(eventType) && Bus.Value.DispatchEvent(new EngineEvent(eventType, eventParams));

    public void AddEventListener(string eventType, EventCallback callback) =>
        eventHashtable[eventType] = eventHashtable.GetValueOrDefault(eventType) - callback + callback;

    public void RemoveEventListener(string eventType, EventCallback callback)
    {
        if (eventHashtable.GetValueOrDefault(eventType) - callback is { } rest) eventHashtable[eventType] = rest;
        else eventHashtable.Remove(eventType);
    }

    /// <summary>False when nobody listens. A callback that throws ends the dispatch, and the caller gets the exception.</summary>
    public bool DispatchEvent(EngineEvent e)
    {
        var callbacks = eventHashtable.GetValueOrDefault(e.eventType);
        foreach (var callback in Delegate.EnumerateInvocationList(callbacks))
        {
            // What is destroyed takes its listeners off only at the frame's end, and a push may come before that.
            if (callback.Target is null || EngineObject.IsAlive(callback.Target)) callback(e);
        }

        return callbacks != null;
    }

    public void ClearEventListener() => eventHashtable.Clear();
}
