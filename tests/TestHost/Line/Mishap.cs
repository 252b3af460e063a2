namespace Yorunami.TestHost;

/// <summary>What can go wrong with a single request.</summary>
public enum Mishap
{
    None,

    /// <summary>The server does nothing, and replies that it has failed.</summary>
    Refused,

    /// <summary>The server acts, and its reply is late by <see cref="MemoryLine.LateSeconds"/>.</summary>
    Late,

    /// <summary>The server acts, and nothing comes back on that connection any more.</summary>
    Lost,

    /// <summary>The server acts, and the reply cannot be read.</summary>
    Garbled,

    /// <summary>The server does nothing, and replies that its disk is full.</summary>
    DiskFull,
}
