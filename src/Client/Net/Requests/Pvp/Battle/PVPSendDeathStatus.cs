namespace Yorunami.Client;

/// <summary>
/// Tells the server that a turn in a live match has ended without a command, for example because the unit can't act.
/// </summary>
public sealed class PVPSendDeathStatus() : PvpMatchRequest(ApiPaths.PVP_SEND_DEATH_STATUS, showsWaitPanel: false);
