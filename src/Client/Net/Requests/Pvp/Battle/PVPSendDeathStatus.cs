namespace Yorunami.Client;

/// <summary>Gives back a turn that produced no command.</summary>
public sealed class PVPSendDeathStatus() : PvpMatchRequest(ApiPaths.PVP_SEND_DEATH_STATUS, showsWaitPanel: false);
