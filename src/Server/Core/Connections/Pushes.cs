namespace Yorunami.Server;

/// <summary>
/// Sends pushes to players. A push that is sent inside a transaction leaves once the transaction is stored and its request
/// answered. If the transaction fails, the push is dropped.
/// </summary>
internal sealed class Pushes(Sessions sessions, Doorkeeper doorkeeper, Transactions transactions, GameClock clock)
{
    public void Send(int playerId, Push push) =>
        transactions.Afterwards(() => sessions.Find(playerId, push.Kind)?.Send(push, clock.Now));

    public void Send(IEnumerable<int> playerIds, Push push)
    {
        foreach (var playerId in playerIds) Send(playerId, push);
    }

    public void Close(int playerId, ConnectionKind kind) => transactions.Afterwards(() =>
    {
        if (sessions.Find(playerId, kind) is { } session) doorkeeper.CloseAll([session], clock.Now);
    });
}
