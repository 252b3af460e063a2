namespace Yorunami.TestHost;

/// <summary>What can happen to one request.</summary>
public enum Mishap
{
    None,

    /// <summary>The server does nothing, and answers that it has failed.</summary>
    Refused,

    /// <summary>The server acts, and the reply takes <see cref="MemoryLine.LateSeconds"/>.</summary>
    Late,

    /// <summary>The server acts, and nothing comes back on that connection any more.</summary>
    Lost,

    /// <summary>The server acts, and the reply cannot be read.</summary>
    Garbled,

    /// <summary>The server does nothing, for want of room.</summary>
    DiskFull,
}
