namespace Yorunami.Server;

/// <summary>One client connection and the player whom it speaks for.</summary>
public sealed class Session : IDisposable
{
    // A reply of up to this many characters always fits a frame: no character takes more than six bytes, even if packing
    // doesn't make the text any smaller.
    private const int LengthThatFits = 10_000;

    private const long MillisecondsBetweenProbes = 1_000;

    private readonly GameServer server;

    // The frames that still have to be sent. Beside each frame stands the number of the latest commit at the time when the frame
    // was queued. The frame is sent as soon as that commit is on the disk.
    private readonly Queue<(Lazy<byte[]> Frame, long Commit)> unsent = new();
    private readonly WireChannel channel;
    private readonly Action close;

    // Held while the channel or the queue is used. This is needed because pushes come from the threads of other connections.
    private readonly Lock channelUse = new();

    private bool isClosed;

    private volatile bool isProbeUnanswered;
    private long probedAt;

    internal Session(GameServer server, WireChannel channel, Action close)
    {
        this.server = server;
        this.channel = channel;
        this.close = close;
    }

    /// <summary>The kind of the connection, or null until its first request has shown it.</summary>
    internal ConnectionKind? Kind { get; set; }

    /// <summary>
    /// Whether the client has connected for live matches. Unlike the <see cref="Kind"/>, this is known before the first request.
    /// </summary>
    internal bool IsOnPvpPort { get; init; }

    internal int? PlayerId { get; private set; }

    /// <summary>The login of a main connection, or null while there is none. Other connections never have a login.</summary>
    internal Login? Login { get; private set; }

    internal string? Mark { get; private set; }

    /// <summary>
    /// Whether the server ends the connection. Queued frames may still have to leave, but requests are not served any more.
    /// </summary>
    internal bool IsClosing { get; private set; }

    /// <summary>
    /// When the client was sent a probe that it hasn't answered yet, or null if it has sent something since. A client may
    /// hang although its connection works.
    /// </summary>
    internal long? SilentSince => isProbeUnanswered ? probedAt : null;

    /// <summary>
    /// Serves the requests in the bytes that have arrived. Returns false if the caller has to close the connection, because the
    /// bytes are malformed or the server has ended the connection.
    /// </summary>
    public bool Receive(ReadOnlySpan<byte> bytes)
    {
        isProbeUnanswered = false;
        try
        {
            channel.Feed(bytes);
            while (NextText() is { } text)
            {
                server.Serve(this, QVMRequest.Parse(text));
                Flush();
            }

            return !isClosed;
        }
        catch (WireException e)
        {
            server.Log.LogWarning("Closing a connection: {Reason}", e.Message);
            return false;
        }
    }

    public void Dispose()
    {
        server.Remove(this);
        lock (channelUse)
        {
            isClosed = true;
            channel.Dispose();
        }
    }

    internal void SpeakFor(Login login)
    {
        PlayerId = login.PlayerId;
        Mark = login.Mark;
        Login = login;
    }

    internal void SpeakWithoutLogin(int? playerId, string? mark)
    {
        PlayerId = playerId;
        Mark = mark;
        Login = null;
    }

    /// <summary>A client that doesn't hang answers this within a moment.</summary>
    internal void Probe(long now)
    {
        if (isProbeUnanswered || now - probedAt < MillisecondsBetweenProbes) return;

        probedAt = now;
        isProbeUnanswered = true;
        lock (channelUse)
        {
            if (!isClosed) channel.SendProbe();
        }
    }

    /// <summary>Ends the connection once everything that waits to be sent has left.</summary>
    internal void Close()
    {
        IsClosing = true;
        Flush();
    }

    /// <summary>
    /// Packs a reply into a frame. Packing is a third of a request's work. So a reply that surely fits is packed only when it is
    /// sent. By then the server can already serve other connections.
    /// </summary>
    /// <exception cref="WireException">The reply does not fit a frame.</exception>
    internal Lazy<byte[]> Pack(string model, long now)
    {
        var response = new QVMResponse { Model = model, ServerTime = now };
        if (model.Length <= LengthThatFits) return new Lazy<byte[]>(() => Encode(response));

        return new Lazy<byte[]>(Encode(response));
    }

    internal void Send(Push push, long now)
    {
        var message = new QVMResponse { Model = push.ToJson(now), ServerTime = now, DataType = QVMDataType.MESSAGE };
        Enqueue(new Lazy<byte[]>(Encode(message)));
        Flush();
    }

    /// <summary>A reply is sent when its request has been served, and before any later push.</summary>
    internal void Enqueue(Lazy<byte[]> frame)
    {
        lock (channelUse) unsent.Enqueue((frame, server.Disk.Latest));
    }

    private void Flush()
    {
        lock (channelUse)
        {
            while (!isClosed && unsent.TryPeek(out var next))
            {
                if (!server.Disk.Has(next.Commit))
                {
                    server.Disk.Await(FlushOrGiveUp);
                    return;
                }

                channel.Send(unsent.Dequeue().Frame.Value);
            }

            if (IsClosing && !isClosed)
            {
                isClosed = true;
                close();
            }
        }
    }

    // If the disk has failed, the queued frames are dropped and the connection is closed, because what they tell may be lost.
    // A client that gets no answer asks again.
    private void FlushOrGiveUp(bool hasReachedDisk)
    {
        if (!hasReachedDisk)
        {
            server.Log.LogError("What has been stored cannot be brought to the disk");
            lock (channelUse)
            {
                unsent.Clear();
                IsClosing = true;
            }
        }

        Flush();
    }

    private byte[] Encode(QVMResponse response)
    {
        lock (channelUse) return channel.Encode(response.ToJson());
    }

    private string? NextText()
    {
        lock (channelUse) return channel.TryRead(out var text) ? text : null;
    }
}
