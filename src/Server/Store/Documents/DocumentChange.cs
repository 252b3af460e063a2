namespace Yorunami.Server;

/// <param name="Parts">The properties and states that differ from what was stored; none for a new player.</param>
internal sealed record DocumentChange(int PlayerId, HashSet<string> Parts);
