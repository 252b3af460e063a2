namespace Yorunami.Client;

/// <summary>Asks the server for a turn of one of the player's units in a live match.</summary>
public sealed class PVPAddBattleQueue() : PvpMatchRequest(ApiPaths.PVP_BATTLE_ADD_BATTLE_QUEUE, showsWaitPanel: false);
