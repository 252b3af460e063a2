namespace Yorunami.TestHost;

/// <summary>
/// How a player leads the heroes. In all styles but the last, union skills are fired as soon as the gauge can pay for them.
/// </summary>
public enum PlayStyle
{
    /// <summary>The heroes only strike plain blows, and never use a song.</summary>
    PlainBlows,

    /// <summary>The heroes only use their songs, and stand idle until the song is ready.</summary>
    SongsAlone,

    /// <summary>
    /// Each hero uses a song if one is ready and of use, and otherwise a plain blow. Both are aimed at the enemy whom they hurt
    /// most.
    /// </summary>
    Attentive,

    /// <summary>The game's automatic mode leads the heroes, and the player fires union skills.</summary>
    Automatic,

    /// <summary>The game's automatic mode leads the heroes, and nobody is there to fire union skills.</summary>
    LeftAlone,
}
