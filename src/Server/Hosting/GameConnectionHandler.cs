using System.IO.Pipelines;
using System.Net;
using System.Threading.Channels;
using Microsoft.AspNetCore.Connections;

namespace Yorunami.Server;

/// <summary>Carries the bytes between a TCP connection and its <see cref="Session"/>.</summary>
internal sealed class GameConnectionHandler(GameServer server) : ConnectionHandler
{
    // Without a limit, a peer that asks and never reads could fill the memory.
    private const int MaxWaitingFrames = 1024;

    public override async Task OnConnectedAsync(ConnectionContext connection)
    {
        var outbox = Channel.CreateBounded<byte[]>(MaxWaitingFrames);
        var sending = Send(outbox.Reader, connection.Transport.Output);
        var port = ((IPEndPoint)connection.LocalEndPoint!).Port;
        using (var session = server.Accept(write: Enqueue, close: connection.Transport.Input.CancelPendingRead, port))
            await Receive(connection.Transport.Input, session);
        outbox.Writer.Complete();

        // Sending may be waiting for a peer that no longer reads.
        connection.Transport.Output.CancelPendingFlush();
        await sending;

        void Enqueue(byte[] frame)
        {
            if (!outbox.Writer.TryWrite(frame))
                connection.Abort(new ConnectionAbortedException("The peer does not read what it is sent."));
        }
    }

    private static async Task Receive(PipeReader input, Session session)
    {
        try
        {
            // A read is empty when the peer has closed the connection, and cancelled when the server closes it.
            while (await input.ReadAsync() is { Buffer.IsEmpty: false, IsCanceled: false } read)
            {
                // What has arrived may lie in several pieces. The next read then returns the others at once.
                var piece = read.Buffer.First;
                var isValid = session.Receive(piece.Span);
                input.AdvanceTo(read.Buffer.GetPosition(piece.Length));
                if (!isValid) return;
            }
        }
        catch (Exception e) when (e is IOException or OperationCanceledException)
        {
            // The peer is gone, which ends the connection like an ordinary close.
        }
    }

    private static async Task Send(ChannelReader<byte[]> outbox, PipeWriter output)
    {
        await foreach (var frame in outbox.ReadAllAsync())
        {
            var written = await output.WriteAsync(frame);
            var hasConnectionEnded = written.IsCompleted || written.IsCanceled;
            if (hasConnectionEnded) return;
        }
    }
}
