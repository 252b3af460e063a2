namespace Yorunami.Client;

/// <summary>This player's battle is set up and may begin.</summary>
public sealed class PvPReady() : PvpMatchRequest(ApiPaths.PVP_READY, showsWaitPanel: false);
