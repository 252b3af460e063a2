using System.Net;
using System.Net.Sockets;

namespace Yorunami.Server;

/// <summary>The server's ports, held from the moment they are chosen until the sockets are handed over.</summary>
internal sealed class ServerPorts : IDisposable
{
    private readonly Dictionary<int, Socket> held = [];

    /// <summary>Takes the configured ports or, if another program has one of them, the next five that are free.</summary>
    /// <exception cref="ServerTroubleException">No five ports are free.</exception>
    public ServerPorts(ServiceConfiguration configured)
    {
        var firstPort = configured.Production.ResourceServer.Port;
        Service = configured;
        while (!TryTakeAll())
        {
            // The server needs five ports in a row. From MaxFirstPort on there are just five left.
            var next = Service.Production.Ports.Max() + 1;
            Service = next <= ServiceAddresses.MaxFirstPort
                ? configured.MovedTo(next)
                : throw new ServerTroubleException(ServerTrouble.NoPort, $"No ports are free from {firstPort} on.");
        }
    }

    /// <summary>The service configuration with the addresses at which the server can really be reached.</summary>
    public ServiceConfiguration Service { get; }

    public Socket HandOver(EndPoint address) =>
        held.Remove(((IPEndPoint)address).Port, out var socket) ? socket : throw new ArgumentException($"{address} is not held");

    public void Dispose()
    {
        foreach (var socket in held.Values) socket.Dispose();
        held.Clear();
    }

    private bool TryTakeAll()
    {
        try
        {
            foreach (var port in Service.Production.Ports) held.Add(port, Take(port));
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
            // A port that is only bound, and not listened on, could still be taken by another process.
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
