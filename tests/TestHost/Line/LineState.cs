namespace Yorunami.TestHost;
public enum LineState
{
    Working,

    /// <summary>Connections are lost at once, and new ones refused.</summary>
    Cut,

    /// <summary>Whatever is sent vanishes, and nobody is told.</summary>
    Silent,

    /// <summary>The server gets every request and acts on it, but its frames vanish.</summary>
    LosingReplies,
}
