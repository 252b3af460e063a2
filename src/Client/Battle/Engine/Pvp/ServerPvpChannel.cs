namespace Yorunami.Client;

/// <summary>A match's requests on the PVP connection.</summary>
public sealed class ServerPvpChannel : Component, IPvpChannel
{
    public void SendReady(PVPUserData player) => Owner.Add<PvPReady>().Request(player.playerId, player.redisKey);

    public void RequestTurn(PVPUserData player) => Owner.Add<PVPAddBattleQueue>().Request(player.playerId, player.redisKey);

    public void DropTurn(PVPUserData player) => Owner.Add<PVPSendDeathStatus>().Request(player.playerId, player.redisKey);

    public void SendFinish(PVPUserData player) => Owner.Add<PVPBattleFinish>().Request(player.playerId, player.redisKey);

    /// <summary>Sends at once, without a wait panel; the reply says nothing.</summary>
    public bool TrySendCommand(PVPUserData player, string command)
    {
        if (RemoteManager.PVPRemoter is not { IsAvailable: true } remoter)
        {
            return false;
        }

        var request = QVMRequestConfig.InitQVMConfig();
        request.Path = ApiPaths.PVP_BATTLE_COMMAND;
        request.Parameters.Clear();
        request.Parameters["senderId"] = player.playerId;
        request.Parameters["redisKey"] = player.redisKey;
        request.Parameters["battleInstruct"] = command;
        remoter.AsyncRemote(request, _ => { });
        return true;
    }

    public void GiveUp() =>
        ConnectService.ReportNetworkError($"{ApiPaths.PVP_BATTLE_COMMAND}: {CommunicationException.Unavailable}");

    public void Close() => ConnectService.ClosePVPConnection();
}
