namespace Yorunami.Server;

/// <summary>
/// Lends the server seats: clients without a picture that play for townspeople in matches. The server never calls it from two
/// threads at once.
/// </summary>
public interface ISeatSource
{
    /// <summary>Whether so many seats are free. This also begins to load those that are missing.</summary>
    bool HasFree(int count);

    IBattleSeat Take();

    void GiveBack(IBattleSeat seat);
}
