namespace Yorunami.Server;

/// <summary>What a stored time means, and so in which direction it may be moved after the clock was wrong.</summary>
internal enum TimeKind
{
    /// <summary>
    /// The time at which something has happened, or from which on it may happen. It is moved in both directions, so that it keeps
    /// its distance from the present.
    /// </summary>
    Moment,

    /// <summary>
    /// The time until which a player may use something. It is only moved forward, so that a wrong clock never
    /// shortens what the player has.
    /// </summary>
    Right,

    /// <summary>
    /// The time up to which days have begun or energy has come back. It is only moved back: the days that a lost clock has passed
    /// over still bring what a day brings.
    /// </summary>
    Turn,

    /// <summary>A large number that is no time.</summary>
    None,
}
