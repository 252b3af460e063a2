namespace Yorunami.Client;

/// <summary>A reply that a connection waits for, or that has come but wasn't read yet.</summary>
public sealed class ReadFuture
{
    internal ReadFuture(Action<ReadFuture> callback) => Callback = callback;

    public QVMResponse Message { get; internal set; } = null!;

    /// <summary>How many pushes had come on the connection before the reply.</summary>
    internal int PushesBefore { get; set; }

    internal Action<ReadFuture> Callback { get; }
}
