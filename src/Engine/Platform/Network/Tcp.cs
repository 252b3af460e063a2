/*
 * Opens TCP connections through the host's provided driver, or else through real sockets.
 */
namespace Yorunami.Engine;

public static class Tcp
{
    public static ITcpConnection Connect(string host, int port, TimeSpan timeout) =>
        (Host.Provided<ITcpDriver>() ?? Host.Service<SystemNetwork>()).Connect(host, port, timeout);
}
