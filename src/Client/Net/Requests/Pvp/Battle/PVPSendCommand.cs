namespace Yorunami.Client;

/// <summary>Sends a command in its next frame. A match uses <see cref="ServerPvpChannel"/>, which sends at once.</summary>
public sealed class PVPSendCommand : NoReturnSendServiceAPI
{
    public void SendCommand(int playerId, string redisKey, string commandStr) =>
        Launch(ApiPaths.PVP_BATTLE_COMMAND, ("senderId", playerId), ("redisKey", redisKey), ("battleInstruct", commandStr));
}
