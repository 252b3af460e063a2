namespace Yorunami.Client;

/// <summary>Sends a command in its next frame.</summary>
[Unused("A match uses ServerPvpChannel, which sends at once")]
public sealed class PVPSendCommand : NoReturnSendServiceAPI
{
    public void SendCommand(int playerId, string redisKey, string commandStr) =>
        Launch(ApiPaths.PVP_BATTLE_COMMAND, ("senderId", playerId), ("redisKey", redisKey), ("battleInstruct", commandStr));
}
