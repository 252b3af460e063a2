namespace Yorunami.Server;

/// <summary>The open connections.</summary>
internal sealed class Sessions
{
    private readonly HashSet<Session> open = [];

    public int Count => open.Count;

    public List<Session> SignedIn => [.. open.Where(session => session.Login is not null)];

    public List<Session> Of(int playerId) => [.. open.Where(session => session.Login?.PlayerId == playerId)];

    public void Add(Session session) => open.Add(session);

    public void Remove(Session session) => open.Remove(session);
}
