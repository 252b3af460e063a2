namespace Yorunami.Server;

/// <summary>
/// Knows which player each client's mark belongs to. Chat and PVP connections have no login of their own. Instead, a client puts
/// one random mark into the ids of all its requests, and its login ties that mark to the player. Whoever knows a mark can send
/// requests in the player's name. So marks are never stored or logged.
/// </summary>
internal sealed class Marks
{
    private const long MillisecondsToLogInAgain = 60_000;

    private readonly Dictionary<string, (int PlayerId, long LapsesAt)> ties = [];

    public int? PlayerOf(string? mark, long steadyNow)
    {
        if (mark is null || !ties.TryGetValue(mark, out var tie)) return null;
        return steadyNow < tie.LapsesAt ? tie.PlayerId : null;
    }

    public void Tie(string mark, int playerId, long steadyNow)
    {
        RemoveAll(tie => tie.LapsesAt <= steadyNow);
        ties[mark] = (playerId, long.MaxValue);
    }

    /// <summary>Lets a mark lapse after a while, because the client's main connection has closed.</summary>
    public void Loosen(string mark, long steadyNow)
    {
        if (ties.TryGetValue(mark, out var tie)) ties[mark] = (tie.PlayerId, steadyNow + MillisecondsToLogInAgain);
    }

    public void Forget(int playerId) => RemoveAll(tie => tie.PlayerId == playerId);

    private void RemoveAll(Func<(int PlayerId, long LapsesAt), bool> isOver)
    {
        var over = ties.Where(each => isOver(each.Value)).Select(each => each.Key).ToList();
        foreach (var mark in over) ties.Remove(mark);
    }
}
