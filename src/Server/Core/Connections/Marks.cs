namespace Yorunami.Server;

/// <summary>
/// Whom the chat and PVP connections speak for, which have no login. A client puts one random mark into the ids of all its
/// requests, and its login ties that to the player. A mark is as good as a login: it is never stored or logged.
/// </summary>
internal sealed class Marks
{
    // Long enough for a client to connect and log in again.
    private const long Grace = 60_000;

    private readonly Dictionary<string, (int PlayerId, long Lapses)> ties = [];

    public int? PlayerOf(string? mark, long now) =>
        mark is not null && ties.TryGetValue(mark, out var tie) && now < tie.Lapses ? tie.PlayerId : null;

    public void Tie(string mark, int playerId, long now)
    {
        RemoveAll(tie => tie.Lapses <= now);
        ties[mark] = (playerId, long.MaxValue);
    }

    /// <summary>Its main connection has closed.</summary>
    public void Loosen(string mark, long now)
    {
        if (ties.TryGetValue(mark, out var tie)) ties[mark] = (tie.PlayerId, now + Grace);
    }

    public void Forget(int playerId) => RemoveAll(tie => tie.PlayerId == playerId);

    private void RemoveAll(Func<(int PlayerId, long Lapses), bool> isOver) =>
        ties.Where(each => isOver(each.Value)).ToList().ForEach(each => ties.Remove(each.Key));
}
