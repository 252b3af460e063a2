namespace Yorunami.Client;

/// <summary>Opens and closes the four connections. An opening's outcome is told in a later frame.</summary>
public static class ConnectService
{
    private const float ChatRetrySeconds = 5, PvpRetrySeconds = 0.5f;

    /// <summary>The server keeps a player's place for as long.</summary>
    private const double PvpPatience = 10;

    private static readonly PerHost<double?> PvpLostAt = new();

    public static void CreateMainConnection() => Announce(OpenMain(), EngineEventType.CREARTE_MAIN_CONNECT);

    public static void CreateChatConnection()
    {
        var chat = OpenChat();
        chat.Connected += () => ChatManager.addLocalLine("liaotianfuwuqilianjiechenggong");
        chat.ConnectFailed += _ => ChatManager.addLocalLine("liaotianfuwuqilianjieshibai");
    }

    public static void CreatePVPConnection() => Announce(OpenPvp(), EngineEventType.CREARTE_PVP_CONNECT);

    public static void CreateGetServiceIpConnection()
    {
        CloseGetServiceIpConnection();
        var lookup = RemoteManager.GetServiceIpRemoter = new Remoter("ServiceIp", ServiceConfigUtil.Addresses.ServiceIp);
        lookup.ConnectFailed += reason => Log.Err(reason);
        lookup.Lost += ReportNetworkError;
        Announce(lookup, EngineEventType.CREARTE_SERVICE_IP_CONNECT);
    }

    public static void CloseMainConnection() => RemoteManager.MainRemoter?.Stop();

    public static void CloseChatConnection()
    {
        TimeDelay.inst?.Remove(ReconnectChat);
        RemoteManager.ChatRemoter?.Stop();
    }

    /// <summary>
    /// Says so first: else the others would wait for the player to come back. Who has a result still to hand in hasn't left.
    /// What was asked on it ends with it.
    /// </summary>
    public static void ClosePVPConnection()
    {
        TimeDelay.inst?.Remove(ReopenPvp);
        if (RemoteManager.PVPRemoter is not { } pvp) return;
        if (pvp.IsAvailable && DataManage.GetInstance().playerData is { } player && FightResult.Kept is [])
        {
            var goodbye = QVMRequestConfig.InitQVMConfig();
            goodbye.Path = ApiPaths.PVP_BATTLE_CANCEL_FIND_PARTNER;
            goodbye.Parameters.Add("playerId", player.playerId);
            goodbye.Parameters.Add("isLeaving", true);
            pvp.AsyncRemote(goodbye, null);
        }

        pvp.Stop();
        NoReturnSendServiceAPI.EndAllOn(pvp);
    }

    public static void CloseGetServiceIpConnection() => RemoteManager.GetServiceIpRemoter?.Stop();

    public static void CloseAll()
    {
        CloseMainConnection();
        CloseChatConnection();
        ClosePVPConnection();
        CloseGetServiceIpConnection();
    }

    /// <summary>Makes the chat join its room again.</summary>
    public static void ChatReConnectCallBack() => DataManage.GetInstance().chatData.roomID = ChatData.RoomToRejoin;

    /// <summary>Raises the flag that the network controller turns into the network-error box.</summary>
    public static void ReportNetworkError(string reason)
    {
        GlobalManager.NetworkErrorMessge += reason + "\n";
        GlobalManager.isNetworkError = true;
    }

    // These open a dead connection anew; no screen is told of it.
    internal static void ReopenChat() => OpenChat();

    internal static void ReopenPvp()
    {
        if (SceneConstant.networkController.HasGivenUp || RemoteManager.PVPRemoter is not { IsDead: true } pvp) return;
        PvpLostAt.Value ??= Clock.RealTime;
        pvp.Reopen();
    }

    private static Remoter OpenMain()
    {
        CloseMainConnection();
        var main = RemoteManager.MainRemoter = new Remoter("main", ServiceConfigUtil.mainServiceItem);
        main.ConnectFailed += ReportNetworkError;
        main.Lost += ReportNetworkError;
        return main;
    }

    private static Remoter OpenPvp()
    {
        ClosePVPConnection();
        PvpLostAt.Value = null;
        var pvp = RemoteManager.PVPRemoter = new Remoter("PVP", ServiceConfigUtil.Addresses.Pvp)
        {
            Resumption = new Resumption(),
        };
        pvp.Connected += () => PvpLostAt.Value = null;
        pvp.Lost += GoBackToPvp;
        pvp.ConnectFailed += reason =>
        {
            if (PvpLostAt.Value is null) Log.Err("CreatePVPConnection:" + reason);
            GoBackToPvp(reason);
        };
        pvp.PlaceLost += () =>
        {
            PvpLostAt.Value = null;
            NoReturnSendServiceAPI.EndAllOn(pvp);
            PvpMatching.OnLetGo();
        };
        return pvp;
    }

    // A search or a match goes on if the player is back in time.
    private static void GoBackToPvp(string reason)
    {
        PvpLostAt.Value ??= Clock.RealTime;
        if (Clock.RealTime - PvpLostAt.Value > PvpPatience) ReportNetworkError(reason);
        else TimeDelay.inst.Restart(ReopenPvp, PvpRetrySeconds);
    }

    // The game goes on without its chat, so this one connection mends itself.
    private static Remoter OpenChat()
    {
        CloseChatConnection();
        var chat = RemoteManager.ChatRemoter = new Remoter("chat", ServiceConfigUtil.Addresses.Chat);
        chat.ConnectFailed += RetryChatLater;
        chat.Lost += RetryChatLater;
        return chat;
    }

    private static void RetryChatLater(string reason)
    {
        Log.Warning(reason);
        TimeDelay.inst?.Restart(ReconnectChat, ChatRetrySeconds);
    }

    private static void ReconnectChat() => OpenChat().Connected += ChatReConnectCallBack;

    private static void Announce(Remoter remoter, string eventType)
    {
        remoter.Connected += () => EngineEventManager.Post(eventType, true);
        remoter.ConnectFailed += _ => EngineEventManager.Post(eventType, false);
    }
}
