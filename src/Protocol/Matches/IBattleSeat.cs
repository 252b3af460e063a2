namespace Yorunami.Protocol;

/// <summary>
/// A silent client that plays one place of a match. Only commands travel in a match, never HP: whoever is to know who still
/// stands, and who has won, must run the whole battle.
/// </summary>
public interface IBattleSeat
{
    /// <summary>Sets a new match up, in place of any before it.</summary>
    void Join(SeatOrder order);

    /// <summary>Reads the pushes and plays for so long.</summary>
    /// <returns>What it has said meanwhile; valid until the next step. After its verdict it says nothing more.</returns>
    IReadOnlyList<SeatWord> Step(IReadOnlyList<(PvpPushType Type, string Content)> pushes, double seconds);

    /// <summary>Lets go of the match.</summary>
    void Leave();
}
