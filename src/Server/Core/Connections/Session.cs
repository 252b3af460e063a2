namespace Yorunami.Server;

/// <summary>One client connection and the player whom it speaks for.</summary>
public sealed class Session : IDisposable
{
    // A character takes six bytes at the most, so a model of this length fits a frame however badly it packs.
    private const int SurelyFits = 10_000;

    private const long BetweenSigns = 1_000;

    private readonly GameServer server;
    private readonly Queue<(Lazy<byte[]> Frame, long Commit)> unsent = new();
    private readonly WireChannel channel;
    private readonly Action close;

    // Pushes come from other connections' threads.
    private readonly Lock channelUse = new();
    private bool isOver;
    private volatile bool owesSign;
    private long askedForSign;

    internal Session(GameServer server, WireChannel channel, Action close)
    {
        this.server = server;
        this.channel = channel;
        this.close = close;
    }

    /// <summary>That of its first request.</summary>
    internal ConnectionKind? Kind { get; set; }

    /// <summary>It has come for a live match, and may yet have to say whose it is.</summary>
    internal bool IsAtClub { get; init; }

    internal int? PlayerId { get; set; }

    /// <summary>Only a main connection has one.</summary>
    internal Login? Login { get; set; }

    /// <summary>That of the request which gave it its player.</summary>
    internal string? Mark { get; set; }

    /// <summary>Ended by the server: what still arrives is not served.</summary>
    internal bool IsClosed { get; private set; }

    /// <summary>Since when its client has given no sign that it runs, though its line works.</summary>
    internal long? SilentSince => owesSign ? askedForSign : null;

    /// <returns>False when the peer broke the wire's format, or the server has ended it: close the connection.</returns>
    public bool Receive(ReadOnlySpan<byte> bytes)
    {
        owesSign = false;
        try
        {
            channel.Feed(bytes);
            while (NextText() is { } text)
            {
                server.Serve(this, QVMRequest.Parse(text));
                Flush();
            }

            return !isOver;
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
            isOver = true;
            channel.Dispose();
        }
    }

    /// <summary>A client that runs answers in its next frame.</summary>
    internal void AskForSign(long now)
    {
        if (owesSign || now - askedForSign < BetweenSigns) return;
        (askedForSign, owesSign) = (now, true);
        lock (channelUse)
        {
            if (!isOver) channel.SendProbe();
        }
    }

    /// <summary>What it has been sent still leaves.</summary>
    internal void Close()
    {
        IsClosed = true;
        Flush();
    }

    /// <summary>Packing is a third of a request's work: where it cannot fail, it waits until the server's turn is over.</summary>
    /// <exception cref="WireException">The reply does not fit a frame.</exception>
    internal Lazy<byte[]> Frame(string model, long now)
    {
        var response = new QVMResponse { Model = model, ServerTime = now };
        return model.Length <= SurelyFits ? new(() => Encode(response)) : new(Encode(response));
    }

    internal void Send(Push push, long now)
    {
        Enqueue(new(Encode(new QVMResponse { Model = push.ToJson(now), ServerTime = now, DataType = QVMDataType.MESSAGE })));
        Flush();
    }

    /// <summary>It leaves when the request has been served, and before any later push.</summary>
    internal void Enqueue(Lazy<byte[]> frame)
    {
        lock (channelUse) unsent.Enqueue((frame, server.Disk.Latest));
    }

    private void Flush()
    {
        lock (channelUse)
        {
            while (!isOver && unsent.TryPeek(out var next))
            {
                if (!server.Disk.Has(next.Commit))
                {
                    server.Disk.Await(FlushWhatLasts);
                    return;
                }

                channel.Send(unsent.Dequeue().Frame.Value);
            }

            if (IsClosed && !isOver)
            {
                isOver = true;
                close();
            }
        }
    }

    // What may not last is not told: a client that gets no answer asks again.
    private void FlushWhatLasts(bool isSafe)
    {
        if (!isSafe)
        {
            server.Log.LogError("What has been stored cannot be brought to the disk");
            lock (channelUse)
            {
                unsent.Clear();
                IsClosed = true;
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
