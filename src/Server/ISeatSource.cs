namespace Yorunami.Server;

/// <summary>Lends the server the clients by which townspeople play in matches. Called only within the server's turn.</summary>
public interface ISeatSource
{
    /// <summary>Never waits; asking may begin the loading of those that are missing.</summary>
    bool HasFree(int count);

    IBattleSeat Take();

    void GiveBack(IBattleSeat seat);
}
