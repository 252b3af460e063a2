namespace Yorunami.Client;

/// <summary>
/// Opens and closes the four connections to the server. An event in a later frame tells whether a connection could be opened.
/// </summary>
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

    /// <summary>Opens the connection on which the game asks for the address of the main server.</summary>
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
        TimeDelay.inst?.Remove(ReopenChatAndJoinRoom);
        RemoteManager.ChatRemoter?.Stop();
    }

    public static void ClosePVPConnection()
    {
        if (RemoteManager.PVPRemoter is not { } pvp) return;
        pvp.Stop();

        // A match ends with its connection. So its requests end too, while those of other connections are sent again.
        SentRequests.EndAllOn(pvp);
    }

    public static void CloseGetServiceIpConnection() => RemoteManager.GetServiceIpRemoter?.Stop();

    public static void CloseAll()
    {
        CloseMainConnection();
        CloseChatConnection();
        ClosePVPConnection();
        CloseGetServiceIpConnection();
    }

    /// <summary>
    /// Makes the mini chat join a room anew, after the chat connection was opened again. The mini chat does this as soon as the
    /// room's id is <see cref="ChatData.RoomToRejoin"/>.
    /// </summary>
    public static void ChatReConnectCallBack() => DataManage.GetInstance().chatData.roomID = ChatData.RoomToRejoin;

    /// <summary>The network controller shows a message about the error in its next frame.</summary>
    public static void ReportNetworkError(string reason)
    {
        GlobalManager.NetworkErrorMessge += reason + "\n";
        GlobalManager.isNetworkError = true;
    }

    /// <summary>Opens the chat connection again. The caller joins the room, and needn't wait until it is open.</summary>
    internal static void ReopenChat() => OpenChat();

    /// <summary>A match or search that was under way has ended with the old connection.</summary>
    internal static void ReopenPvp() => OpenPvp().Connected += PvpMatching.OnMatchLost;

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

    private static void OnPvpLost(string reason)
    {
        // If the main connection is broken too, the whole server may be gone. The network controller deals with that.
        var isServerThere = RemoteManager.MainRemoter is { IsDead: false };
        if (isServerThere && !SceneConstant.networkController.HasGivenUp) ReopenPvp();
    }

    // The game can go on without its chat. So a broken chat connection is no network error: it is opened again after a while.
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
        TimeDelay.inst?.Restart(ReopenChatAndJoinRoom, ChatRetrySeconds);
    }

    private static void ReopenChatAndJoinRoom() => OpenChat().Connected += ChatReConnectCallBack;

    private static void Announce(Remoter remoter, string eventType)
    {
        remoter.Connected += () => EngineEventManager.Post(eventType, true);
        remoter.ConnectFailed += _ => EngineEventManager.Post(eventType, false);
    }
}
