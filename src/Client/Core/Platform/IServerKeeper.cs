namespace Yorunami.Client;

/// <summary>
/// Keeps a server running for this game. There is no keeper if the server runs elsewhere.
/// </summary>
public interface IServerKeeper
{
    bool IsStarting { get; }

    /// <summary>Why the last attempt to start a server has failed, or <see cref="ServerTrouble.None"/>.</summary>
    ServerTrouble Trouble { get; }

    void TryAgain();
}
