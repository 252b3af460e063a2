using System.Buffers;
using System.IO.Pipelines;
using System.Net.Sockets;
using System.Threading.Channels;

namespace Yorunami.Engine;

/// <summary>A real TCP connection. It sends and receives on other threads than the main one.</summary>
internal sealed class SocketConnection : ITcpConnection
{
    private const int MaxWaitingSends = 4096;

    private static readonly TimeSpan Linger = TimeSpan.FromSeconds(1);

    private readonly Channel<byte[]> outbox = Channel.CreateBounded<byte[]>(MaxWaitingSends);

    // While the inbox is full, nothing more is read from the network. So a peer can't fill the memory.
    private readonly Pipe inbox = new(new PipeOptions(pauseWriterThreshold: 256 * 1024, useSynchronizationContext: false));
    private readonly CancellationTokenSource ending = new();
    private readonly CancellationTokenRegistration hostRegistration;
    private volatile bool hasConnected;
    private volatile string? error;

    // Set once the main thread has closed the connection, or has received the last bytes of a lost connection.
    private TcpState? finalState;

    public SocketConnection(string host, int port, TimeSpan timeout, CancellationToken hostEnded)
    {
        hostRegistration = hostEnded.Register(ending.Cancel);
        _ = Task.Run(() => Run(host, port, timeout), CancellationToken.None);
    }

    public TcpState State
    {
        get
        {
            if (finalState is { } state) return state;

            // A connection that has broken counts as open until everything that had arrived was received.
            if (hasConnected) return TcpState.Open;
            return error is null ? TcpState.Connecting : TcpState.Lost;
        }
    }

    public string? Error => State == TcpState.Lost ? error : null;

    /// <summary>If too many calls are waiting, because the peer doesn't read, the connection ends.</summary>
    public void Send(byte[] bytes)
    {
        var isAccepted = outbox.Writer.TryWrite(bytes);

        // A closed connection accepts no bytes either. It isn't cut off here, since it may still be sending its outbox.
        if (!isAccepted && finalState is null) ending.Cancel();
    }

    public int Receive(Span<byte> buffer)
    {
        if (finalState is not null || !inbox.Reader.TryRead(out var read)) return 0;
        var taken = read.Buffer.Slice(0, Math.Min(buffer.Length, read.Buffer.Length));
        var length = (int)taken.Length;
        taken.CopyTo(buffer);
        inbox.Reader.AdvanceTo(taken.End);
        if (length == 0 && read.IsCompleted) finalState = TcpState.Lost;
        return length;
    }

    /// <summary>What is still in the outbox is sent first, for at most a second.</summary>
    public void Dispose()
    {
        if (finalState == TcpState.Closed) return;
        finalState = TcpState.Closed;
        outbox.Writer.Complete();
        hostRegistration.Dispose();
        ending.CancelAfter(Linger);
    }

    private async Task Run(string host, int port, TimeSpan timeout)
    {
        try
        {
            using var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
            await socket.ConnectAsync(host, port, ending.Token).AsTask().WaitAsync(timeout);
            hasConnected = true;
            using var stream = new NetworkStream(socket);
            _ = SendAll(stream);
            await stream.CopyToAsync(inbox.Writer, ending.Token);
            error = "The peer closed the connection.";
        }
        catch (Exception failure)
        {
            error = failure.Message;
        }

        await inbox.Writer.CompleteAsync();
    }

    // An error isn't reported here, because receiving then fails too and reports it.
    private async Task SendAll(NetworkStream stream)
    {
        await foreach (var bytes in outbox.Reader.ReadAllAsync(ending.Token)) await stream.WriteAsync(bytes, ending.Token);
        stream.Socket.Shutdown(SocketShutdown.Both);
    }
}
