namespace Yorunami.ServerRig;

/// <summary>The server's end of one in-memory connection. A request is served inside the call that delivers it.</summary>
public sealed class ServerEnd : IDisposable
{
    private readonly Session session;

    internal ServerEnd(GameServer server, int port) => session = server.Accept(Take, () => IsOpen = false, port);

    /// <summary>
    /// Whether the server's probes are answered at once. A client that reads only now and then would answer them too late.
    /// </summary>
    public bool AnswersProbes { get; set; }

    public bool IsOpen { get; private set; } = true;

    /// <summary>The bytes that the server has sent and the client has yet to read.</summary>
    public Queue<byte[]> Outgoing { get; } = new();

    public void Deliver(byte[] bytes)
    {
        if (IsOpen && !session.Receive(bytes)) Dispose();
    }

    public void Dispose()
    {
        IsOpen = false;
        session.Dispose();
    }

    private void Take(byte[] bytes)
    {
        if (AnswersProbes && Wire.Probe.SequenceEqual(bytes)) session.Receive(Wire.ProbeAnswer);
        else Outgoing.Enqueue(bytes);
    }
}
