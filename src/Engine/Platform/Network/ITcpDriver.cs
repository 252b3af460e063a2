namespace Yorunami.Engine;

/// <summary>Opens TCP connections. A test provides its own to the host, in place of real sockets.</summary>
public interface ITcpDriver
{
    ITcpConnection Connect(string host, int port, TimeSpan timeout);
}
