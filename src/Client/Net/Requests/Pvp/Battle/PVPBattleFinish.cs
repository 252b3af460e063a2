namespace Yorunami.Client;

/// <summary>Tells the server that a live match has ended on this client.</summary>
public sealed class PVPBattleFinish() : PvpMatchRequest(ApiPaths.PVP_BATTLE_FINISH, showsWaitPanel: true);
