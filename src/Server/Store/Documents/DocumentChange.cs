namespace Yorunami.Server;

/// <summary>A player's document as it was stored before and as it has just been saved.</summary>
/// <param name="Before">The earlier text, or null for a new player.</param>
internal sealed record DocumentChange(int PlayerId, string? Before, string After)
{
    /// <summary>
    /// The names of the properties and states that have changed. For a new player there are none, because the login sends
    /// everything.
    /// </summary>
    public HashSet<string> Parts => field ??= Before is null ? [] : PlayerDocument.ChangedParts(Before, After);
}
