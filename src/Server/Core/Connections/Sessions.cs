namespace Yorunami.Server;

internal sealed class Sessions
{
    private readonly HashSet<Session> open = [];

    public int Count => open.Count;

    public List<Session> LoggedIn => [.. open.Where(session => session.Login is not null)];

    /// <summary>Whether somebody has opened a connection for live matches, and hasn't sent a request on it yet.</summary>
    public bool HasNewPvpConnection => open.Any(session => session is { IsOnPvpPort: true, PlayerId: null });

    public List<Session> Of(int playerId) => [.. open.Where(session => session.PlayerId == playerId)];

    /// <summary>
    /// A player has at most one session of each kind. A match looks for sessions at every tick, so this allocates nothing.
    /// </summary>
    public Session? Find(int playerId, ConnectionKind kind = ConnectionKind.Main)
    {
        foreach (var session in open)
        {
            if (session.PlayerId == playerId && session.Kind == kind) return session;
        }

        return null;
    }

    public List<int> PlayersOn(ConnectionKind kind) =>
        [.. open.Where(session => session.Kind == kind).Select(session => session.PlayerId).OfType<int>().Order()];

    public bool IsConnected(int playerId, ConnectionKind kind = ConnectionKind.Main) => Find(playerId, kind) is not null;

    public List<Session> WithMark(string mark) => [.. open.Where(session => session.Mark == mark)];

    public void Add(Session session) => open.Add(session);

    public bool Remove(Session session) => open.Remove(session);
}
