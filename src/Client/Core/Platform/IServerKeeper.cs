namespace Yorunami.Client;

/// <summary>What keeps a server running for this game. The program provides it to the host, unless the server is elsewhere.</summary>
public interface IServerKeeper
{
    bool IsStarting { get; }

    /// <summary>Why there is no server, since the last try has failed.</summary>
    ServerTrouble Trouble { get; }

    void TryAgain();
}
