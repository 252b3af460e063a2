using System.Collections.Immutable;

namespace Yorunami.Client;

/// <summary>
/// An event bus whose events are values of enumerations. A listener is called as often as it was added. Whoever begins to listen
/// during an event hears only the next one.
/// </summary>
public class GameEvent
{
    private readonly Listeners<Action<object?[]>> dir = new();
    private readonly Listeners<Action<Enum, object?[]>> dir2 = new();

    public IEnumerable<(string Event, Delegate Listener)> AllListeners => dir.All.Concat(dir2.All);

    public void AddEvent(Enum key, Action<object?[]> listener) => dir[key] = dir[key].Add(listener);

    public void AddEvent(Enum key, Action<Enum, object?[]> listener) => dir2[key] = dir2[key].Add(listener);

    public void RemoveEvent(Enum key, Action<object?[]> listener) => dir[key] = dir[key].Remove(listener);

    public void RemoveEvent(Enum key, Action<Enum, object?[]> listener) => dir2[key] = dir2[key].Remove(listener);

    public void Dispatch(Enum key, params object?[] arguments)
    {
        foreach (var listener in dir[key]) listener(arguments);
        foreach (var listener in dir2[key]) listener(key, arguments);
    }

    public virtual void Dispose()
    {
        dir.Clear();
        dir2.Clear();
    }

    private sealed class Listeners<T> where T : Delegate
    {
        private readonly Dictionary<Enum, ImmutableArray<T>> lists = [];

        public IEnumerable<(string, Delegate)> All =>
            lists.SelectMany(entry => entry.Value, (entry, listener) => ($"{entry.Key}", (Delegate)listener));

        public ImmutableArray<T> this[Enum key] { get => lists.GetValueOrDefault(key, []); set => lists[key] = value; }

        public void Clear() => lists.Clear();
    }
}
