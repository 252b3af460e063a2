namespace Yorunami.Server;

/// <summary>One client connection and the player whom it speaks for.</summary>
public sealed class Session : IDisposable
{
    // A character takes six bytes at the most, so a model of this length fits a frame however badly it packs.
    private const int SurelyFits = 10_000;

    private const long BetweenSigns = 1_000;

    private readonly GameServer server;
    private readonly Queue<(Lazy<byte[]> Frame, long Commit, bool IsCounted)> unsent = new();
    private readonly WireChannel channel;
    private readonly Action close;

    // Pushes come from other connections' threads.
    private readonly Lock channelUse = new();
    private SentFrames sent = new();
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

    /// <summary>Its line has ended: when its client counts as gone. What it is sent until then may still be asked for.</summary>
    internal long? GivenUpAt { get; set; }

    /// <summary>The session that it is about to go on for.</summary>
    internal Session? Former { get; set; }

    /// <summary>The requests that it and those before it have heard, without their greetings.</summary>
    internal int Heard { get; private set; }

    /// <summary>Since when its client has given no sign that it runs, though its line works.</summary>
    internal long? SilentSince => owesSign && GivenUpAt is null ? askedForSign : null;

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
        server.Lose(this);
        lock (channelUse)
        {
            isOver = true;
            if (GivenUpAt is null) channel.Dispose();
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
        if (GivenUpAt is null)
        {
            Flush();
            return;
        }

        lock (channelUse)
        {
            unsent.Clear();
            channel.Dispose();
        }
    }

    /// <summary>Takes the place of <see cref="Former"/>, whose client has heard so many frames.</summary>
    /// <returns>Those that it has missed; none when it can't go on. Who has heard nothing may begin anew.</returns>
    internal List<byte[]>? GoOn(int heard)
    {
        if (Former is not { } former) return heard == 0 ? [] : null;
        var missed = former.SentAfter(heard);
        former.Close();
        if (missed is not null) (Heard, sent) = (former.Heard, new SentFrames(heard));
        Former = null;
        return missed;
    }

    /// <param name="reply">None for a request that is not answered.</param>
    internal void Answer(QVMRequest request, Lazy<byte[]>? reply)
    {
        var isCounted = request.Path != ApiPaths.PVP_RESUME;
        if (isCounted) Heard++;
        if (reply is not null) Enqueue(reply, isCounted);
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
    internal void Enqueue(Lazy<byte[]> frame, bool isCounted = true)
    {
        lock (channelUse) unsent.Enqueue((frame, server.Disk.Latest, isCounted));
    }

    private List<byte[]>? SentAfter(int heard)
    {
        lock (channelUse)
        {
            while (unsent.TryDequeue(out var next)) Note(next.Frame.Value, next.IsCounted);
            return sent.After(heard);
        }
    }

    private void Flush()
    {
        lock (channelUse)
        {
            while ((!isOver || GivenUpAt is not null) && unsent.TryPeek(out var next))
            {
                if (!server.Disk.Has(next.Commit))
                {
                    server.Disk.Await(FlushWhatLasts);
                    return;
                }

                unsent.Dequeue();
                if (!isOver) channel.Send(next.Frame.Value);
                Note(next.Frame.Value, next.IsCounted);
            }

            if (IsClosed && !isOver)
            {
                isOver = true;
                close();
            }
        }
    }

    // Only a PVP line can be taken up again.
    private void Note(byte[] frame, bool isCounted)
    {
        if (isCounted && Kind == ConnectionKind.Pvp) sent.Add(frame);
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
