namespace Yorunami.Client;

/// <summary>Sends what a unit does in a live match, in the next frame.</summary>
[Unused("A match uses ServerPvpChannel, which sends at once")]
public sealed class PVPSendCommand : NoReturnSendServiceAPI
{
    public void SendCommand(int playerId, string redisKey, string commandStr) =>
        Launch(ApiPaths.PVP_BATTLE_COMMAND, ("senderId", playerId), ("redisKey", redisKey), ("battleInstruct", commandStr));
}
