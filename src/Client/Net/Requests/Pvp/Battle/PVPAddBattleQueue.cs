namespace Yorunami.Client;

/// <summary>Asks for a turn.</summary>
public sealed class PVPAddBattleQueue() : PvpMatchRequest(ApiPaths.PVP_BATTLE_ADD_BATTLE_QUEUE, showsWaitPanel: false);
