using System.Buffers;

namespace Yorunami.Engine;

/// <summary>The machine's real network. All its requests and connections end with the host.</summary>
internal sealed class SystemNetwork : HostService, ITcpDriver, IHttpDriver
{
    private const int PieceLength = 256 * 1024;

    private readonly CancellationTokenSource hostEnded = new();

    // The local server is reached directly, whatever proxy the machine is set to.
    private readonly HttpClient direct = new(new SocketsHttpHandler { UseProxy = false });
    private readonly HttpClient proxied = new();

    public SystemNetwork() => direct.Timeout = proxied.Timeout = Timeout.InfiniteTimeSpan;

    public ITcpConnection Connect(string host, int port, TimeSpan timeout) =>
        new SocketConnection(host, port, timeout, hostEnded.Token);

    public void Fetch(HttpRequest request, IHttpReceiver receiver) => Task.Run(async () =>
    {
        // Cancelled when no data has come for the request's longest silence, or when the request or the host has ended.
        using var cancellation = CancellationTokenSource.CreateLinkedTokenSource(hostEnded.Token, receiver.Ended);
        try
        {
            await Transfer(request, receiver, cancellation);
        }
        catch (Exception) when (cancellation.IsCancellationRequested)
        {
            // If the request or the host has ended instead, nobody looks at this failure.
            receiver.Fail(HttpFailure.TimedOut, $"No data for {request.LongestSilence.TotalSeconds} s.");
        }
        catch (Exception error)
        {
            receiver.Fail(HttpFailure.Transport, error.Message);
        }
    });

    public override void Dispose()
    {
        hostEnded.Cancel();
        direct.Dispose();
        proxied.Dispose();
        base.Dispose();
    }

    private async Task Transfer(HttpRequest request, IHttpReceiver receiver, CancellationTokenSource cancellation)
    {
        var address = new Uri(request.Url);
        using var message = new HttpRequestMessage(HttpMethod.Get, address);
        foreach (var (name, value) in request.Headers) message.Headers.Add(name, value);

        cancellation.CancelAfter(request.LongestSilence);
        var client = address.IsLoopback ? direct : proxied;
        using var response = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, cancellation.Token);
        receiver.Begin((int)response.StatusCode, response.Content.Headers.ContentLength);

        await using var body = await response.Content.ReadAsStreamAsync(cancellation.Token);
        using var piece = MemoryPool<byte>.Shared.Rent(PieceLength);
        while (true)
        {
            var length = await body.ReadAsync(piece.Memory, cancellation.Token);
            if (length == 0) break;

            receiver.Write(piece.Memory[..length]);
            cancellation.CancelAfter(request.LongestSilence);
        }

        receiver.End();
    }
}
