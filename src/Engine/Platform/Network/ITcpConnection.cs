namespace Yorunami.Engine;

/// <summary>A connection that is polled on the main thread. No member blocks or throws; disposing closes it.</summary>
public interface ITcpConnection : IDisposable
{
    /// <summary>Reads as lost only after everything that arrived has been received.</summary>
    TcpState State { get; }

    /// <summary>Why it was lost.</summary>
    string? Error { get; }

    /// <summary>Takes the array over. What is sent while connecting leaves once the connection is open.</summary>
    void Send(byte[] bytes);

    /// <returns>How many bytes were copied; 0 when none are waiting.</returns>
    int Receive(Span<byte> buffer);
}
