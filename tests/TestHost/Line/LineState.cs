namespace Yorunami.TestHost;

/// <summary>How well a <see cref="MemoryLine"/> carries what is sent on it.</summary>
public enum LineState
{
    Working,

    /// <summary>All connections are lost at once, and new ones are refused.</summary>
    Cut,

    /// <summary>Everything that is sent vanishes, but the connections seem to stand.</summary>
    Silent,

    /// <summary>The server gets every request and acts on it, but its replies vanish.</summary>
    LosingReplies,
}
