namespace Yorunami.Protocol;

/// <summary>
/// A client without a picture that plays for one participant of a match. The participants send each other only commands, never
/// HP. So the server must run the whole battle to know which units still stand and who has won.
/// </summary>
public interface IBattleSeat
{
    /// <summary>Begins a new match, and forgets the one before it.</summary>
    void Join(SeatBriefing briefing);

    /// <summary>
    /// Plays on for some seconds, and returns what the seat says to the server in that time, such as its commands.
    /// </summary>
    /// <param name="pushes">What the server has sent to the seat since the last step.</param>
    /// <returns>A list that is used again in the next step. Once the seat has said who has won, it says nothing more.</returns>
    IReadOnlyList<SeatWord> Step(IReadOnlyList<(PvpPushType Type, string Content)> pushes, double seconds);

    /// <summary>Ends the match for this seat, and frees what it has loaded for it.</summary>
    void Leave();
}
