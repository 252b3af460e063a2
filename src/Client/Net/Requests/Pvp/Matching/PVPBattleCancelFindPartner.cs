namespace Yorunami.Client;

/// <summary>Tells the server that the player no longer looks for a partner or an opponent.</summary>
public sealed class PVPBattleCancelFindPartner : NoReturnSendServiceAPI
{
    public void Request(int playerId, EColourBattleType colourBattleType)
    {
        needLoadingView = false;
        Launch(ApiPaths.PVP_BATTLE_CANCEL_FIND_PARTNER, ("playerId", playerId), ("colour", (int)colourBattleType));
    }
}
