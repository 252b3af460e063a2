/*
 * Sends player id and room key, with the wait panel shown.
 */
namespace Yorunami.Client;

public sealed class PVPBattleFinish() : PvpMatchRequest(ApiPaths.PVP_BATTLE_FINISH, showsWaitPanel: true);
