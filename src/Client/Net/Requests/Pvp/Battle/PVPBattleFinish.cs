namespace Yorunami.Client;

/// <summary>The battle is over on this client.</summary>
public sealed class PVPBattleFinish() : PvpMatchRequest(ApiPaths.PVP_BATTLE_FINISH, showsWaitPanel: true);
