namespace Yorunami.Client;

/// <summary>Asks for a turn.</summary>
public sealed class PVPAddBattleQueue() : PvpMatchRequest(ApiPaths.PVP_BATTLE_ADD_BATTLE_QUEUE, showsWaitPanel: false)
{
    // Two units may get ready in one frame, and each needs a turn of its own.
    internal override bool AsksTheSameAs(NoReturnSendServiceAPI other) => false;
}
