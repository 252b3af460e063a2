namespace Yorunami.Client;

/// <summary>The network pump: first in every frame it hands each connection's oldest reply and oldest push to the game.</summary>
public sealed class NetworkController : Component
{
    private static readonly TimeSpan LongestAbsence = TimeSpan.FromSeconds(1200);

    private DateTime? pausedAt;
    private bool wasReachable = true;

    protected override int Order => int.MinValue;

    private static bool HasPlayer => DataManage.GetInstance().playerData is not null;

    /// <summary>The request of that class on this object, which outlives every screen.</summary>
    public T AssemblyServiceApi<T>() where T : NoReturnSendServiceAPI, new() => Owner.RequestOf<T>();

    /// <summary>Opens the connections anew, logs in again and goes back to the chat room.</summary>
    public void GameReconnection()
    {
        ConnectService.RestartConnections();
        GameInitializationLogic.loginApi();
        MiniChat.RestartChatRoom();
    }

    /// <summary>The network's part of a soft restart.</summary>
    public void OnDestroy()
    {
        ListenForNetworkError();
        ConnectService.CloseAll();
        NoReturnSendServiceAPI.DropAll();
        TakeNetworkError();
    }

    /// <summary>Stops listening, so that several failures in a row show one box.</summary>
    public void NetWorkError(EngineEvent e)
    {
        EngineEventManager.GetInstance().RemoveEventListener(EngineEventType.SYSTEM_NETWORK_ERROR, NetWorkError);
        MessageBoxData.NetworkError(GameInitialization.Restart).Show();
    }

    public void ListenForNetworkError() =>
        EngineEventManager.GetInstance().AddEventListener(EngineEventType.SYSTEM_NETWORK_ERROR, NetWorkError);

    protected override void OnCreated() => ListenForNetworkError();

    protected override void OnFrame()
    {
        Poll(RemoteManager.MainRemoter, EMessageDealer.BUSINESS);
        Poll(RemoteManager.ChatRemoter, EMessageDealer.CHAT);
        Poll(RemoteManager.PVPRemoter, EMessageDealer.PVP);
        Poll(RemoteManager.GetServiceIpRemoter, EMessageDealer.BUSINESS);
        if (TakeNetworkError()) EngineEventManager.Post(EngineEventType.SYSTEM_NETWORK_ERROR);
        CheckAPPStatus();
    }

    protected override void OnApplicationPaused(bool paused)
    {
        LocalNotificationManager.Instance.OnApplicationPause(paused);
        var absence = Clock.UtcNow - pausedAt;
        pausedAt = paused ? pausedAt ?? Clock.UtcNow : null;
        if (paused || absence is null) return;
        if (absence > LongestAbsence) GameInitialization.Restart();
        else if (HasPlayer) GameReconnection();
    }

    protected override void OnDestroyed() => ConnectService.CloseAll();

    private static void Poll(Remoter? remoter, EMessageDealer dealer)
    {
        if (remoter is null) return;
        remoter.Poll();
        try
        {
            remoter.RunOldestReply();
        }
        catch (Exception error) when (error.Source != ServiceAPI.HandlingFailure)
        {
            ConnectService.ReportNetworkError(error.Message);
            throw;
        }

        if (remoter.MessageQueue.TryDequeue(out var push)) MessageManager.MessageDealer(push, dealer);
    }

    private static bool TakeNetworkError()
    {
        if (!GlobalManager.isNetworkError) return false;
        Log.Err(GlobalManager.NetworkErrorMessge.TrimEnd());
        GlobalManager.isNetworkError = false;
        GlobalManager.NetworkErrorMessge = "";
        return true;
    }

    /// <summary>Reacts when the device loses its network or gets it back.</summary>
    private void CheckAPPStatus()
    {
        if (Device.IsNetworkReachable == wasReachable) return;
        wasReachable = !wasReachable;
        if (wasReachable && HasPlayer) GameReconnection();
        else if (HasPlayer) ChatManager.addLocalLine("yuliaotianfuwuqilianjieduankai");
        else if (!wasReachable) GameInitialization.Restart();
    }
}
