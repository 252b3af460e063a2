using System.Net;
using System.Net.Sockets;

namespace Yorunami.Server;

/// <summary>The server's ports, held from the moment they are chosen until the sockets are handed over.</summary>
internal sealed class ServerPorts : IDisposable
{
    private readonly Dictionary<int, Socket> free = [];

    /// <summary>Takes the configured ports or, where somebody else has one of them, the next block that is free.</summary>
    /// <exception cref="ServerTroubleException">None is.</exception>
    public ServerPorts(ServiceConfiguration configured)
    {
        Service = configured;
        while (!TryTakeAll())
        {
            var next = Service.Production.Ports.Max() + 1;
            Service = next <= ServiceAddresses.LastFirstPort
                ? configured.MovedTo(next)
                : throw new ServerTroubleException(
                    ServerTrouble.NoPort, $"No ports are free from {configured.Production.Web.Port} on.");
        }
    }

    /// <summary>With the addresses at which the server can really be reached.</summary>
    public ServiceConfiguration Service { get; }

    public Socket HandOver(EndPoint address) =>
        free.Remove(((IPEndPoint)address).Port, out var socket) ? socket : throw new ArgumentException($"{address} is not held");

    public void Dispose()
    {
        foreach (var socket in free.Values) socket.Dispose();
        free.Clear();
    }

    private bool TryTakeAll()
    {
        try
        {
            foreach (var port in Service.Production.Ports) free.Add(port, Take(port));
            return true;
        }
        catch (SocketException)
        {
            Dispose();
            return false;
        }
    }

    private static Socket Take(int port)
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            // Merely bound, another process could still have it.
            socket.Bind(new IPEndPoint(IPAddress.Loopback, port));
            socket.Listen();
            return socket;
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }
}
