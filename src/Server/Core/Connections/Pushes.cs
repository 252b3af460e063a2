namespace Yorunami.Server;

/// <summary>
/// Reaches clients. Inside a transaction nothing leaves until that is stored and answered, and a refusal
/// drops it.
/// </summary>
internal sealed class Pushes(Sessions sessions, Doorkeeper doorkeeper, Transactions transactions, GameClock clock)
{
    /// <summary>One who has no connection of its kind does not get it.</summary>
    public void Send(int playerId, Push push) =>
        transactions.Afterwards(() => sessions.LineOf(playerId, push.Kind)?.Send(push, clock.Now));

    public void Send(IEnumerable<int> playerIds, Push push)
    {
        foreach (var playerId in playerIds) Send(playerId, push);
    }

    /// <summary>The features hear of it as of any other end of a connection.</summary>
    public void Close(int playerId, ConnectionKind kind) =>
        transactions.Afterwards(() => doorkeeper.CloseAll(
            sessions.LineOf(playerId, kind) is { } line ? [line] : [], clock.Now));
}
