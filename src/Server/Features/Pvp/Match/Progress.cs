namespace Yorunami.Server;

/// <summary>How far a client has come in a match.</summary>
internal enum Progress
{
    Loading,
    Ready,

    /// <summary>The client has seen the end of the battle.</summary>
    Finished,

    /// <summary>
    /// The client's connection has ended, or the client hangs. It may have seen the end of the battle before that. If another
    /// command comes, the battle was still going on, and the client counts as having left.
    /// </summary>
    Gone,

    /// <summary>The client has gone before the end of the battle. It can't return.</summary>
    Left,
}
