/*
 * Replaces the socket below the client's transport with two in-memory directions. What the client
 * sends is fed to a WireChannel and collected as parsed requests; what the test sends passes
 * through the same channel into a byte queue, which the client empties through Receive. Tests
 * steer faults by setting State or AnswersProbes, or by writing raw bytes with Write.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client.Tests;

/// <summary>The server's end of a connection, played by the test.</summary>
public sealed class ScriptedPeer : ITcpConnection
{
    private readonly WireChannel channel;
    private readonly Queue<byte> waiting = new();

    public ScriptedPeer() => channel = new WireChannel(ServiceConfigUtil.Common.CipherKey, Write);

    public TcpState State { get; set; } = TcpState.Open;
    public string? Error => "scripted";
    public List<QVMRequest> Requests { get; } = [];
    public bool AnswersProbes { get; set; } = true;
    public int UnreadBytes => waiting.Count;

    public void Write(byte[] bytes) => Array.ForEach(bytes, waiting.Enqueue);

    public void Send(QVMResponse envelope) => channel.Send(envelope.ToJson());

    public static string Model(string answer, string update) =>
        $$"""{"API_INFO":{{answer}},"UPDATE_INFO":{{update}},"SYSTEM_INFO":null}""";

    public void Reply(string answer = "{}", string update = "null") => Send(new QVMResponse
    {
        ServerTime = DateTimeExtension.CurrentTimeMillis(),
        Model = Model(answer, update),
    });

    public void Refuse(string code, string update = "null") => Reply(new JsonObject { ["code"] = code }.ToJsonString(), update);

    public void Push(string model) => Send(new QVMResponse { DataType = QVMDataType.MESSAGE, Model = model });

    void ITcpConnection.Send(byte[] bytes)
    {
        // Dropped before the channel sees it, so a probe goes without an answer while the
        // connection still looks open.
        if (!AnswersProbes && Wire.Probe.SequenceEqual(bytes)) return;
        // A block of bytes may complete no message or several, so the channel is read until it has
        // none left.
        channel.Feed(bytes);
        while (channel.TryRead(out var text)) Requests.Add(QVMRequest.Parse(text));
    }

    int ITcpConnection.Receive(Span<byte> buffer)
    {
        // Takes what fits; the rest stays queued, and an empty queue gives 0.
        var length = Math.Min(buffer.Length, waiting.Count);
        for (var i = 0; i < length; i++) buffer[i] = waiting.Dequeue();
        return length;
    }

    public void Dispose() => State = TcpState.Closed;
}
