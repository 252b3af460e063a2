namespace Yorunami.Server;

/// <param name="Before">None for a new player.</param>
internal sealed record DocumentChange(int PlayerId, string? Before, string After)
{
    /// <summary>The properties and states that differ from what was stored; none for a new player.</summary>
    public HashSet<string> Parts => field ??= Before is null ? [] : PlayerDocument.ChangedParts(Before, After);
}
