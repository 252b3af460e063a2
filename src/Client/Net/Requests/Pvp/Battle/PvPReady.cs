/*
 * Sends player id and room key, without a wait panel.
 */
namespace Yorunami.Client;

public sealed class PvPReady() : PvpMatchRequest(ApiPaths.PVP_READY, showsWaitPanel: false);
