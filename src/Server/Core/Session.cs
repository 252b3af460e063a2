namespace Yorunami.Server;

/// <summary>One client connection and the player who logged in on it.</summary>
public sealed class Session : IDisposable
{
    private readonly GameServer server;
    private readonly WireChannel channel;

    // Pushes come from other connections' threads.
    private readonly Lock channelUse = new();

    internal Session(GameServer server, WireChannel channel)
    {
        this.server = server;
        this.channel = channel;
    }

    internal Login? Login { get; set; }

    /// <returns>False when the peer broke the wire's format: close the connection.</returns>
    public bool Receive(ReadOnlySpan<byte> bytes)
    {
        try
        {
            channel.Feed(bytes);
            while (NextText() is { } text)
            {
                server.Serve(this, QVMRequest.Parse(text));
            }

            return true;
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
        channel.Dispose();
    }

    /// <exception cref="WireException">The reply does not fit a frame.</exception>
    internal byte[] Frame(string model, long now) => Encode(new QVMResponse { Model = model, ServerTime = now });

    internal void Send(Push push, long now) =>
        Send(Encode(new QVMResponse { Model = push.ToJson(now), ServerTime = now, DataType = QVMDataType.MESSAGE }));

    internal void Send(byte[] frame)
    {
        lock (channelUse)
        {
            channel.Send(frame);
        }
    }

    private byte[] Encode(QVMResponse response)
    {
        lock (channelUse)
        {
            return channel.Encode(response.ToJson());
        }
    }

    private string? NextText()
    {
        lock (channelUse)
        {
            return channel.TryRead(out var text) ? text : null;
        }
    }
}
