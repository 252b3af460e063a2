namespace Yorunami.Engine;

public enum HttpFailure
{
    None,

    /// <summary>The server answered with a status outside 200 to 299.</summary>
    Status,

    /// <summary>No data came for the <see cref="HttpRequest.LongestSilence"/>.</summary>
    TimedOut,

    /// <summary>No connection, a broken one, or a body that ended early.</summary>
    Transport,

    /// <summary>The body could not be written to its file, or is too large for the memory.</summary>
    Storage,

    Aborted,
}
