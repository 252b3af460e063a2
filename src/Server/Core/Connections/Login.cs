namespace Yorunami.Server;

/// <summary>Whom a connection speaks for. The account code lives only here, in memory, for as long as the connection.</summary>
internal sealed class Login(int playerId, string accountCode, string mark)
{
    public int PlayerId => playerId;

    public string AccountCode => accountCode;

    /// <inheritdoc cref="Marks"/>
    public string Mark => mark;

    /// <summary>The update sections that have changed since this client's last reply.</summary>
    public HashSet<string> Unsent { get; } = [];
}
