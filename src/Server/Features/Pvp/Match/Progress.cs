namespace Yorunami.Server;

internal enum Progress
{
    Loading,
    Ready,

    /// <summary>The client has seen the end of the battle.</summary>
    Finished,

    /// <summary>The client hangs or has lost its connection. It may have seen the end of the battle before that.</summary>
    Disconnected,

    /// <summary>The client has gone before the end of the battle. It can't return.</summary>
    Left,
}
