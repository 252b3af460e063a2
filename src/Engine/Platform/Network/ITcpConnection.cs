namespace Yorunami.Engine;

/// <summary>
/// A TCP connection for the main thread, which looks at it in each frame. No member waits or throws. Disposing closes it.
/// </summary>
public interface ITcpConnection : IDisposable
{
    /// <summary>Becomes <see cref="TcpState.Lost"/> only once all bytes that had arrived were received.</summary>
    TcpState State { get; }

    /// <summary>Null if the connection wasn't lost.</summary>
    string? Error { get; }

    /// <summary>Sends bytes, or keeps them until the connection is open. The array must not be changed afterwards.</summary>
    void Send(byte[] bytes);

    /// <summary>Copies bytes that have arrived into a buffer.</summary>
    /// <returns>How many bytes were copied; 0 if there are none.</returns>
    int Receive(Span<byte> buffer);
}
