namespace Yorunami.Client;

/// <summary>Opens and closes the four connections. An opening's outcome is told in a later frame.</summary>
public static class ConnectService
{
    private const float ChatRetrySeconds = 5;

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

    /// <summary>What was asked on it ends with it.</summary>
    public static void ClosePVPConnection()
    {
        if (RemoteManager.PVPRemoter is not { } pvp) return;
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

    /// <summary>What was under way on the old one has ended.</summary>
    internal static void ReopenPvp() => OpenPvp().Connected += PvpMatching.OnLetGo;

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
        var pvp = RemoteManager.PVPRemoter = new Remoter("PVP", ServiceConfigUtil.Addresses.Pvp);
        pvp.ConnectFailed += reason => Log.Err("CreatePVPConnection:" + reason);
        pvp.Lost += OnPvpLost;
        return pvp;
    }

    // When the server itself has gone, the main line tells it.
    private static void OnPvpLost(string reason)
    {
        if (RemoteManager.MainRemoter is { IsDead: false } && !SceneConstant.networkController.HasGivenUp) ReopenPvp();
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
