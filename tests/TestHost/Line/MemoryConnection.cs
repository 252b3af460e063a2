namespace Yorunami.TestHost;

/// <summary>One TCP connection of a <see cref="MemoryLine"/>.</summary>
internal sealed class MemoryConnection(MemoryLine line, TimeSpan timeout) : ITcpConnection
{
    private readonly double began = Clock.RealTime;
    private readonly Queue<(double Due, byte[] Bytes)> upward = new(), downward = new();
    private ReadOnlyMemory<byte> arrived;
    private ServerEnd? end;

    public TcpState State { get; private set; }

    public string? Error { get; private set; }

    public void Send(byte[] bytes) => upward.Enqueue((Clock.RealTime + line.Delay, bytes));

    public int Receive(Span<byte> buffer)
    {
        if (arrived.IsEmpty && TakeDue(downward) is { } next) arrived = next;
        var length = Math.Min(buffer.Length, arrived.Length);
        arrived.Span[..length].CopyTo(buffer);
        arrived = arrived[length..];
        return length;
    }

    public void Dispose()
    {
        if (line.State == LineState.Working)
            foreach (var (_, bytes) in upward) end?.Deliver(bytes);
        HangUp();
        State = TcpState.Closed;
    }

    public void HangUp() => end?.Dispose();

    public void Move()
    {
        if (State is TcpState.Closed or TcpState.Lost) return;
        if (line.State == LineState.Cut) Lose("The line is cut.");
        else if (end is null) Connect();
        else if (end.IsOpen) Carry(end);
        else Lose("The server closed the connection.");
    }

    private static byte[]? TakeDue(Queue<(double Due, byte[] Bytes)> way) =>
        way.TryPeek(out var first) && first.Due <= Clock.RealTime ? way.Dequeue().Bytes : null;

    private void Connect()
    {
        var waited = Clock.RealTime - began;
        if (waited > timeout.TotalSeconds) Lose("Connecting timed out.");
        else if (line.State == LineState.Silent || waited < 2 * line.Delay) return;
        else if ((end = line.Server.Connect()) is null) Lose("Nobody listens.");
        else State = TcpState.Open;
    }

    private void Carry(ServerEnd server)
    {
        while (TakeDue(upward) is { } request)
            if (line.State != LineState.Silent) server.Deliver(request);
        while (server.Outgoing.TryDequeue(out var reply))
            if (line.State == LineState.Working) downward.Enqueue((Clock.RealTime + line.Delay, reply));
    }

    private void Lose(string reason)
    {
        HangUp();
        downward.Clear();
        (State, Error) = (TcpState.Lost, reason);
    }
}
