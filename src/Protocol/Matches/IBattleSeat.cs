namespace Yorunami.Protocol;

/// <summary>
/// A client without a picture that plays for one participant of a match. The participants send each other only commands, never
/// HP. So the server must run the whole battle to know which units still stand and who has won.
/// </summary>
public interface IBattleSeat
{
    /// <summary>Begins a new match, and forgets the one before it.</summary>
    void Join(SeatOrder order);

    /// <summary>Takes in the server's pushes and plays on for some seconds.</summary>
    /// <returns>
    /// What the seat has said meanwhile, up to its verdict, after which it says nothing more. The list is used again in the next
    /// step.
    /// </returns>
    IReadOnlyList<SeatWord> Step(IReadOnlyList<(PvpPushType Type, string Content)> pushes, double seconds);

    /// <summary>Ends the match for this seat, and frees what it has loaded for it.</summary>
    void Leave();
}
