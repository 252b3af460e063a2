/*
 * Carries bytes between a client and its end of the test server, frame by frame on the host's
 * clock. Send only queues the client's bytes with a due time; Move, which MemoryLine calls each
 * frame, first connects, then hands due requests to the server and queues its replies for Receive.
 * On the way each request is decoded, so that a planned mishap can replace, delay or withhold its
 * reply and the line can record it. If a connected client closes while the server stands still,
 * that is only noted, and a later Move completes it.
 */
using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>One TCP connection of a <see cref="MemoryLine"/>.</summary>
internal sealed class MemoryConnection(MemoryLine line, int port, TimeSpan timeout) : ITcpConnection
{
    private readonly double began = Clock.RealTime;
    private readonly Queue<(double Due, byte[] Bytes)> upward = new(), downward = new();
    /// <summary>
    /// Decodes a copy of the client's stream, and encodes the replies that take the place of the
    /// server's.
    /// </summary>
    private readonly WireChannel listener = new(line.Server.Settings.Service.Common.CipherKey, _ => { });
    private ReadOnlyMemory<byte> arrived;
    private double heldUntil;
    private bool hasGap, isDead;
    private ServerEnd? end;

    public int Port => port;

    public TcpState State { get; private set; }

    public string? Error { get; private set; }

    public void Send(byte[] bytes) => upward.Enqueue((Clock.RealTime + line.Delay, bytes));

    public int Receive(Span<byte> buffer)
    {
        // A chunk larger than the buffer is kept for later calls: 10 bytes read into a buffer of 4
        // come as 4, 4 and 2. If nothing is due, the null becomes empty memory and the result is
        // 0.
        if (arrived.IsEmpty) arrived = TakeDue(downward);
        var length = Math.Min(buffer.Length, arrived.Length);
        arrived.Span[..length].CopyTo(buffer);
        arrived = arrived[length..];
        return length;
    }

    /// <summary>
    /// Whether the client has closed the connection while the server stood still, so that the server has yet to read what was
    /// sent before.
    /// </summary>
    public bool IsLeftUnread { get; private set; }

    public void Dispose()
    {
        if (line.Server.IsStill && end is not null)
        {
            State = TcpState.Closed;
            IsLeftUnread = true;
            return;
        }

        IsLeftUnread = false;
        // What is still queued reaches the server at once, whatever its due time, before the end
        // is closed.
        if (line.State == LineState.Working)
        {
            foreach (var (_, bytes) in upward) end?.Deliver(bytes);
        }

        HangUp();
        if (State != TcpState.Closed) listener.Dispose();
        State = TcpState.Closed;
    }

    public void HangUp() => end?.Dispose();

    /// <summary>From now on, everything that is sent on the connection vanishes.</summary>
    public void Die() => isDead = true;

    /// <summary>
    /// Called when the line is mended: bytes that have vanished can't be made up for, so the
    /// connection must not go on.
    /// </summary>
    public void BreakIfGapped()
    {
        if (hasGap && State == TcpState.Open) Lose("The line is cut.");
    }

    public void Move()
    {
        if (line.Server.IsStill)
        {
            // The operating system accepts connections for a program that stands still.
            if (State == TcpState.Connecting) State = TcpState.Open;
            return;
        }

        if (IsLeftUnread) Dispose();
        if (State is TcpState.Closed or TcpState.Lost) return;
        if (line.State == LineState.Cut) Lose("The line is cut.");
        else if (end is null) Connect();
        else if (end.IsOpen) Carry(end);
        else Lose("The server closed the connection.");
    }

    /// <summary>
    /// Looks at the first entry only, so one that isn't due yet holds back all behind it.
    /// </summary>
    private static byte[]? TakeDue(Queue<(double Due, byte[] Bytes)> way) =>
        way.TryPeek(out var first) && first.Due <= Clock.RealTime ? way.Dequeue().Bytes : null;

    private void Connect()
    {
        var waited = Clock.RealTime - began;
        if (State == TcpState.Connecting && waited > timeout.TotalSeconds)
        {
            Lose("Connecting timed out.");
            return;
        }

        // Opening takes a round trip: with a delay of 0.1 the connection stands after 0.2 seconds.
        // On a silent line it waits for the timeout above.
        if (line.State == LineState.Silent || waited < 2 * line.Delay) return;

        end = line.Server.Connect(Port);
        if (end is null) Lose("Nobody listens.");
        else State = TcpState.Open;
    }

    private void Carry(ServerEnd server)
    {
        while (TakeDue(upward) is { } request)
        {
            if (line.State != LineState.Silent && !isDead) Deliver(request, server);
            else hasGap = true;
        }

        CarryBack(server);
    }

    // The client matches replies with requests by their order. So a mishap holds up all later replies, as on a real connection.
    private void Deliver(byte[] bytes, ServerEnd server)
    {
        var request = Overhear(bytes);
        // Earlier replies must leave first, because the queue is cleared below to drop whatever
        // the wiretap has caused.
        CarryBack(server);
        if (request is not null) line.Wiretap?.Invoke(request, server);
        server.Outgoing.Clear();
        if (request is null || !ApiPaths.IsAnswered(request.Path))
        {
            server.Deliver(bytes);
            return;
        }

        var mishap = line.Mishaps.Remove(request.Path, out var planned) ? planned : Mishap.None;
        // Read after the wiretap has run, so that its writes don't count as this request's.
        var writesBefore = line.Server.Get<Database>().Writes;
        if (mishap == Mishap.Refused) Answer(server, ReplyModel.Refused(ApiInfoCode.ServerFailure));
        else if (mishap == Mishap.DiskFull) Answer(server, ReplyModel.Refused(ApiInfoCode.DiskFull));
        else server.Deliver(bytes);
        if (mishap == Mishap.Garbled) Answer(server, "{}");
        if (mishap == Mishap.Late) heldUntil = Clock.RealTime + MemoryLine.LateSeconds;
        if (mishap == Mishap.Lost) heldUntil = double.PositiveInfinity;
        var hasChanged = line.Server.Get<Database>().Writes != writesBefore;
        line.Requests.Add(new CarriedRequest(request.Path, request.Parameters.ToJsonString(), hasChanged));
    }

    private void CarryBack(ServerEnd server)
    {
        while (server.Outgoing.TryDequeue(out var reply))
        {
            // At time 10 with a delay of 0.1, a reply is due at 10.1, but at 16 if the request has
            // just met with a late mishap.
            var due = Math.Max(Clock.RealTime + line.Delay, heldUntil);
            if (line.State == LineState.Working && !isDead) downward.Enqueue((due, reply));
            else hasGap = true;
        }
    }

    // Returns the request that the client has sent, or null if it was only a probe of the connection.
    private QVMRequest? Overhear(byte[] bytes)
    {
        listener.Feed(bytes);
        return listener.TryRead(out var text) ? QVMRequest.Parse(text) : null;
    }

    // Replaces what the server has sent by this answer.
    private void Answer(ServerEnd server, string model)
    {
        var response = new QVMResponse { Model = model, ServerTime = line.Server.Now.ToUnixTimeMilliseconds() };
        server.Outgoing.Clear();
        server.Outgoing.Enqueue(listener.Encode(response.ToJson()));
    }

    public void Lose(string reason)
    {
        // The first reason stands, and a connection that the client has closed isn't reported as
        // lost.
        if (State is TcpState.Closed or TcpState.Lost) return;
        HangUp();
        downward.Clear();
        State = TcpState.Lost;
        Error = reason;
    }
}
