namespace Yorunami.Client;

/// <summary>Withdraws the player's search.</summary>
public sealed class PVPBattleCancelFindPartner : NoReturnSendServiceAPI
{
    public void Request(int playerId, EColourBattleType colourBattleType)
    {
        needLoadingView = false;
        Launch(ApiPaths.PVP_BATTLE_CANCEL_FIND_PARTNER, ("playerId", playerId), ("colour", (int)colourBattleType));
    }
}
