using System.Collections.Immutable;

namespace Yorunami.Client;

/// <summary>
/// An event bus whose events are values of enumerations. A listener is called as often as it was added.
/// </summary>
public class GameEvent
{
    private readonly Listeners<Action<object?[]>> plain = new();
    private readonly Listeners<Action<Enum, object?[]>> withKey = new();

    public IEnumerable<(string Event, Delegate Listener)> AllListeners => plain.All.Concat(withKey.All);

    public void AddEvent(Enum key, Action<object?[]> listener) => plain[key] = plain[key].Add(listener);

    public void AddEvent(Enum key, Action<Enum, object?[]> listener) => withKey[key] = withKey[key].Add(listener);

    public void RemoveEvent(Enum key, Action<object?[]> listener) => plain[key] = plain[key].Remove(listener);

    public void RemoveEvent(Enum key, Action<Enum, object?[]> listener) => withKey[key] = withKey[key].Remove(listener);

    public void Dispatch(Enum key, params object?[] arguments)
    {
        foreach (var listener in plain[key]) listener(arguments);
        foreach (var listener in withKey[key]) listener(key, arguments);
    }

    public virtual void Dispose()
    {
        plain.Clear();
        withKey.Clear();
    }

    private sealed class Listeners<T> where T : Delegate
    {
        // Immutable, since listeners may be added and removed while an event calls them.
        private readonly Dictionary<Enum, ImmutableArray<T>> lists = [];

        public IEnumerable<(string, Delegate)> All =>
            from entry in lists
            from listener in entry.Value
            select ($"{entry.Key}", (Delegate)listener);

        public ImmutableArray<T> this[Enum key] { get => lists.GetValueOrDefault(key, []); set => lists[key] = value; }

        public void Clear() => lists.Clear();
    }
}
