namespace Yorunami.Protocol;

public enum SeatWordKind
{
    Ready,

    /// <summary>The seat asks for a turn.</summary>
    Turn,

    /// <summary>The seat gives a turn back unused.</summary>
    Drop,
    Command,
    Won,
    Lost,

    /// <summary>Both sides have lost.</summary>
    Drawn,

    /// <summary>The client has logged an error, and plays on.</summary>
    Error,
}
