namespace Yorunami.TestHost;

/// <summary>What the clients of a <see cref="PvpTrial"/> have to put up with. Times are in frames.</summary>
/// <param name="LongestDelay">Each message takes up to this long on its way to the server, and again from it.</param>
/// <param name="SlowestPace">Each client draws only every so many frames, up to this number.</param>
/// <param name="Pause">Now and then a client stands still for this long.</param>
/// <param name="IsFirstDrawn">The first client has the stage and the HUD, whose shows take their own time.</param>
/// <param name="IsLastUnreliable">In each match the last person quits or freezes, some time in its first half minute.</param>
public sealed record PvpConditions(
    int LongestDelay, int SlowestPace, int Pause = 0, bool IsFirstDrawn = false, bool IsLastUnreliable = false);
