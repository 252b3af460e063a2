namespace Yorunami.Client;

public sealed class ServerPvpChannel : Component, IPvpChannel
{
    public void SendReady(PVPUserData player) => this.Ask<PvPReady>(request => request.Request(player.playerId, player.redisKey));

    public void RequestTurn(PVPUserData player) => this.Ask<PVPAddBattleQueue>(
        request => request.Request(player.playerId, player.redisKey));

    // Despite its name, this request doesn't say that a unit has died. It gives back a turn that isn't used.
    public void DropTurn(PVPUserData player) => this.Ask<PVPSendDeathStatus>(
        request => request.Request(player.playerId, player.redisKey));

    public void SendFinish(PVPUserData player) => this.Ask<PVPBattleFinish>(
        request => request.Request(player.playerId, player.redisKey));

    /// <summary>
    /// Sends a command at once, without a wait panel. It does nothing if the connection is lost, since that ends the match for
    /// this player anyway.
    /// </summary>
    public void SendCommand(PVPUserData player, string command)
    {
        if (RemoteManager.PVPRemoter is not { IsAvailable: true } remoter) return;
        var request = QVMRequestConfig.InitQVMConfig();
        request.Path = ApiPaths.PVP_BATTLE_COMMAND;
        request.Parameters["senderId"] = player.playerId;
        request.Parameters["redisKey"] = player.redisKey;
        request.Parameters["battleInstruct"] = command;
        remoter.AsyncRemote(request, _ => { });
    }

    public void Close() => ConnectService.ClosePVPConnection();
}
