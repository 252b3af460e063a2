namespace Yorunami.Engine;

public enum TcpState
{
    Connecting,
    Open,

    /// <summary>This side has closed the connection.</summary>
    Closed,

    /// <summary>The connection couldn't be opened, or it was ended by the peer or by a broken line.</summary>
    Lost,
}
