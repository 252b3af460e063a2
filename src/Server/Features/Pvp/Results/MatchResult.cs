namespace Yorunami.Server;

/// <summary>How a match of two against two has ended for one player.</summary>
internal enum MatchResult
{
    Won,
    Lost,

    /// <summary>Both sides have lost, or the player's report contradicts the result. This is paid like a defeat.</summary>
    Drawn,

    /// <summary>The player has lost by leaving the match, and gets nothing.</summary>
    Left,
}
