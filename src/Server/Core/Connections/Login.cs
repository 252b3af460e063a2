namespace Yorunami.Server;

/// <summary>A player's login on a main connection. The account code is kept only here, in memory, while that is open.</summary>
internal sealed class Login(int playerId, string accountCode, string mark)
{
    public int PlayerId => playerId;

    public string AccountCode => accountCode;

    /// <summary>The random text by which the server recognises the same client's chat and PVP connections.</summary>
    public string Mark => mark;

    /// <summary>The keys of the update sections that have changed since this client's last reply.</summary>
    public HashSet<string> Unsent { get; } = [];
}
