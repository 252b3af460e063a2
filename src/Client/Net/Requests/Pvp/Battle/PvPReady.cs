namespace Yorunami.Client;

/// <summary>Tells the server that this client is ready for a live match to begin.</summary>
public sealed class PvPReady() : PvpMatchRequest(ApiPaths.PVP_READY, showsWaitPanel: false);
