namespace Yorunami.Engine;

/// <summary>Provide one to the host to take the place of real sockets.</summary>
public interface ITcpDriver
{
    ITcpConnection Connect(string host, int port, TimeSpan timeout);
}
