namespace Yorunami.Server;

/// <summary>
/// Lends the server seats: clients without a picture that play for townspeople in matches. The server never calls it from two
/// threads at once.
/// </summary>
public interface ISeatSource
{
    /// <summary>Begins to load seats until so many are free. Returns whether they are free already.</summary>
    bool Prepare(int count);

    IBattleSeat Take();

    void GiveBack(IBattleSeat seat);
}
