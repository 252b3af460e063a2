using System.Buffers;
using System.IO.Pipelines;
using System.Net.Sockets;
using System.Threading.Channels;

namespace Yorunami.Engine;

/// <summary>A real TCP connection; its I/O runs on pool threads.</summary>
internal sealed class SocketConnection : ITcpConnection
{
    private const int MaxWaitingSends = 4096;
    private static readonly TimeSpan Linger = TimeSpan.FromSeconds(1);

    private readonly Channel<byte[]> outbox = Channel.CreateBounded<byte[]>(MaxWaitingSends);

    // Reading pauses while this is full, so a peer cannot fill the memory.
    private readonly Pipe inbox = new(new PipeOptions(pauseWriterThreshold: 256 * 1024, useSynchronizationContext: false));
    private readonly CancellationTokenSource ending = new();
    private readonly CancellationTokenRegistration hostEnd;
    private volatile bool hasConnected;
    private volatile string? error;
    private TcpState? finalState;

    public SocketConnection(string host, int port, TimeSpan timeout, CancellationToken hostEnded)
    {
        hostEnd = hostEnded.Register(ending.Cancel);
        _ = Task.Run(() => Run(host, port, timeout), CancellationToken.None);
    }

    public TcpState State => finalState ?? (hasConnected ? TcpState.Open : error is null ? TcpState.Connecting : TcpState.Lost);

    public string? Error => State == TcpState.Lost ? error : null;

    /// <summary>A peer that stops reading loses the connection.</summary>
    public void Send(byte[] bytes)
    {
        if (!outbox.Writer.TryWrite(bytes) && finalState is null) ending.Cancel();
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

    /// <summary>What was sent just before still leaves.</summary>
    public void Dispose()
    {
        if (finalState == TcpState.Closed) return;
        finalState = TcpState.Closed;
        outbox.Writer.Complete();
        hostEnd.Dispose();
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

    // A failure here is not reported: it fails the receiving side too.
    private async Task SendAll(NetworkStream stream)
    {
        await foreach (var bytes in outbox.Reader.ReadAllAsync(ending.Token)) await stream.WriteAsync(bytes, ending.Token);
        stream.Socket.Shutdown(SocketShutdown.Both);
    }
}
