namespace Yorunami.Server;

/// <summary>
/// A player's login on a main connection. The account code is kept only here, in memory, as long as the connection is open.
/// </summary>
internal sealed class Login(int playerId, string accountCode, string mark)
{
    public int PlayerId => playerId;

    public string AccountCode => accountCode;

    public string Mark => mark;

    /// <summary>The keys of the <see cref="Section">sections</see> that the client's next reply has to bring.</summary>
    public HashSet<string> Unsent { get; } = [];
}
