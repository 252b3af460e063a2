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
    Expiry,

    /// <summary>
    /// The time at which a player last got what comes anew with time, such as energy or a day's bonuses. If the clock was ahead,
    /// this time is moved back. Otherwise the player would get nothing until the same time has come again. If the clock was
    /// behind, this time stays, and the player gets what they have missed.
    /// </summary>
    Renewal,

    /// <summary>A large number that is no time.</summary>
    NoTime,
}
