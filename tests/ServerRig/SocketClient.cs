using System.Net;
using System.Net.Sockets;
using System.Text.Json.Nodes;

namespace Yorunami.ServerRig;

/// <summary>A client without a game that sends requests over a real socket, and waits for the replies.</summary>
public sealed class SocketClient : IDisposable
{
    private readonly string mark = QVMRequest.NewMark();
    private readonly WireChannel channel;
    private readonly byte[] buffer = new byte[8192];

    /// <param name="address">The address to connect to, or null for that of the main connection.</param>
    public SocketClient(ServiceConfiguration service, ServiceItem? address = null)
    {
        Socket.Connect(IPAddress.Loopback, (address ?? service.Production.Main).port);
        channel = new WireChannel(service.Common.CipherKey, bytes => Socket.Send(bytes));
    }

    public Socket Socket { get; } = new(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true, ReceiveTimeout = 30_000 };

    /// <summary>
    /// The built-in configuration, moved to five free ports. They are lower than those that the system gives to programs by
    /// itself.
    /// </summary>
    public static ServiceConfiguration OnFreePorts()
    {
        var taken = System.Net.NetworkInformation.IPGlobalProperties.GetIPGlobalProperties().GetActiveTcpListeners();
        while (true)
        {
            var first = Random.Shared.Next(10_000, 27_000);
            if (!taken.Any(listener => listener.Port - first is >= 0 and < 5)) return ServiceConfiguration.BuiltIn.MovedTo(first);
        }
    }

    public void Tell(QVMRequest request) => channel.Send(request.ToJson());

    /// <summary>Sends a request and waits for its reply. Pushes that come before it are ignored.</summary>
    /// <exception cref="SocketException">The connection ended first.</exception>
    public Reply Ask(QVMRequest request)
    {
        Tell(request);
        QVMResponse response;
        do
        {
            response = Next();
        } while (response.DataType == QVMDataType.MESSAGE);

        return Read(response);
    }

    /// <summary>Waits for the next reply or push.</summary>
    /// <inheritdoc cref="Ask(QVMRequest)"/>
    public Reply Hear() => Read(Next());

    public Reply Ask(string path, object? parameters = null)
    {
        var request = BareClient.Request(path, parameters);
        request.Id = QVMRequest.NewId(mark);
        return Ask(request);
    }

    public Reply Register(string name) =>
        Ask(ApiPaths.PLAYER_REGISTER, new { name, platform = 2, deviceToken = name, gender = 1 });

    public void Dispose()
    {
        Socket.Dispose();
        channel.Dispose();
    }

    private static Reply Read(QVMResponse response) => new(JsonNode.Parse(response.Model!)!);

    private QVMResponse Next()
    {
        string? text;
        while (!channel.TryRead(out text))
        {
            var length = Socket.Receive(buffer);
            if (length == 0) throw new SocketException((int)SocketError.ConnectionReset);
            channel.Feed(buffer.AsSpan(0, length));
        }

        return QVMResponse.Parse(text);
    }
}
