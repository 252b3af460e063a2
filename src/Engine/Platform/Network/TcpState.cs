namespace Yorunami.Engine;

public enum TcpState
{
    Connecting,
    Open,

    /// <summary>By this side.</summary>
    Closed,

    /// <summary>It never opened, or the peer or the line ended it.</summary>
    Lost,
}
