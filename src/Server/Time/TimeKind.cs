namespace Yorunami.Server;

/// <summary>What a stored time means, and so which way it goes along with a clock that was wrong.</summary>
internal enum TimeKind
{
    /// <summary>Something has happened then, or may from then on: it keeps its distance from the present.</summary>
    Moment,

    /// <summary>Until then a player may use something. Nobody loses it to a clock, whichever of its times was the wrong one.</summary>
    Right,

    /// <summary>So far days have turned, or energy has come back. For days that a lost clock has passed over that is so, too.</summary>
    Turn,

    /// <summary>A large number that is no time.</summary>
    None,
}
