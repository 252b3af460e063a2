namespace Yorunami.Server;

/// <summary>What a match of two against two came to for one player.</summary>
internal enum Standing
{
    Won,
    Lost,

    /// <summary>A tie, or a report that contradicts the result. It is paid as a defeat.</summary>
    Drawn,

    /// <summary>A defeat that is not paid.</summary>
    Left,
}
