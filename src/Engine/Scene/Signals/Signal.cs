namespace Yorunami.Engine;

/// <summary>An event. Listeners that are added or removed during a call count from the next call on.</summary>
public sealed class Signal : SignalBase
{
    private Action? listeners;

    internal override int ListenerCount => listeners?.GetInvocationList().Length ?? 0;

    public void Add(Action listener) => listeners += listener;

    public void Remove(Action listener) => listeners -= listener;

    /// <summary>Handlers bound in the template stay.</summary>
    public void RemoveAll() => listeners = null;

    public void Invoke()
    {
        var snapshot = listeners;
        CallHandlers<object?>(null);
        snapshot?.Invoke();
    }
}

/// <inheritdoc cref="Signal"/>
public sealed class Signal<T> : SignalBase
{
    private Action<T>? listeners;

    internal override int ListenerCount => listeners?.GetInvocationList().Length ?? 0;

    public void Add(Action<T> listener) => listeners += listener;

    public void Remove(Action<T> listener) => listeners -= listener;

    /// <inheritdoc cref="Signal.RemoveAll"/>
    public void RemoveAll() => listeners = null;

    public void Invoke(T value)
    {
        var snapshot = listeners;
        CallHandlers(value);
        snapshot?.Invoke(value);
    }
}
