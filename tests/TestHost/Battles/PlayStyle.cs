namespace Yorunami.TestHost;

/// <summary>
/// How a player leads the heroes. In all styles but the last, union skills are fired as soon as they are paid for.
/// </summary>
public enum PlayStyle
{
    /// <summary>Never a song.</summary>
    PlainBlows,

    /// <summary>Each hero's song is reserved once and for all, and the hero waits for it.</summary>
    SongsAlone,

    /// <summary>Songs that are ready and of use, else blows, each aimed at whom it hurts most.</summary>
    Attentive,

    /// <summary>The game chooses.</summary>
    Automatic,

    /// <summary>The game chooses, and nobody is there to fire union skills.</summary>
    LeftAlone,
}
