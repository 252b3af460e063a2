namespace Yorunami.Client;

/// <summary>The place of one reply in its connection's sending order.</summary>
public sealed class ReadFuture
{
    internal ReadFuture(Action<ReadFuture> callback) => Callback = callback;

    /// <summary>The reply; it is there when the callback runs.</summary>
    public QVMResponse Message { get; internal set; } = null!;

    /// <summary>How many pushes had come on its connection by then.</summary>
    internal int PushesBefore { get; set; }

    internal Action<ReadFuture> Callback { get; }
}
