namespace Yorunami.Client;

/// <summary>
/// Keeps a server running for this game. The program provides one to the host, unless the server runs elsewhere.
/// </summary>
public interface IServerKeeper
{
    bool IsStarting { get; }

    /// <summary>Why the last attempt to start a server has failed, or none if it hasn't.</summary>
    ServerTrouble Trouble { get; }

    void TryAgain();
}
