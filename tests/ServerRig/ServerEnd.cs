namespace Yorunami.ServerRig;

/// <summary>The server's end of one in-memory connection. A request is served inside the call that delivers it.</summary>
public sealed class ServerEnd : IDisposable
{
    private readonly Session session;

    internal ServerEnd(GameServer server, int port) => session = server.Accept(Take, () => IsOpen = false, port);

    /// <summary>Says at once that the client runs, for one that reads only now and then.</summary>
    public bool AnswersProbes { get; set; }

    public bool IsOpen { get; private set; } = true;

    /// <summary>What the server has written and nobody has taken.</summary>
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
