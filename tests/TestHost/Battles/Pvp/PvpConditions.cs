namespace Yorunami.TestHost;

/// <summary>What the clients of a <see cref="PvpTrial"/> have to put up with. Times are in frames.</summary>
/// <param name="LongestDelay">The longest time that a message takes to the server, and also from the server.</param>
/// <param name="SlowestPace">
/// The length of the slowest client's frames. Each client gets a random frame length for each match, from 1 up to this.
/// </param>
/// <param name="Pause">For how long a client stands still now and then.</param>
/// <param name="IsFirstDrawn">Whether the first client has a drawn stage and HUD, whose animations take their own time.</param>
/// <param name="IsLastUnreliable">Whether the last person quits or freezes in the first half minute of each match.</param>
public sealed record PvpConditions(
    int LongestDelay, int SlowestPace, int Pause = 0, bool IsFirstDrawn = false, bool IsLastUnreliable = false);
