namespace Yorunami.Client;

/// <summary>
/// Passes on what the server has sent. Each frame begins with this: the game gets the oldest reply and the oldest push of each
/// connection, in the order in which they have come. It also opens broken connections again.
/// </summary>
public sealed class NetworkController : Component
{
    // For how many seconds the game tries to open lost connections again, after the program or the network was away. Only after
    // this time it reports an error, because the server may need some time to come back too.
    private const double MendingSeconds = 15;

    private const double SecondsBetweenAttempts = 0.5;

    private double mendsUntil, nextAttempt;
    private bool wasReachable = true;

    protected override int Order => int.MinValue;

    /// <summary>Whether broken connections are being opened again. A request that can't be sent now can be sent soon.</summary>
    public bool IsMending => Clock.RealTime < mendsUntil;

    /// <summary>
    /// Whether the game can't go on, and only waits for the player to close a last message. Until it is started again, no
    /// connection is opened.
    /// </summary>
    public bool HasGivenUp { get; private set; }

    private static bool HasPlayer => DataManage.GetInstance().playerData is not null;

    /// <summary>
    /// Returns a request of the given class that is not sent yet. If there is none, this makes a new request. The reply to an
    /// earlier request of the class is then dropped.
    /// </summary>
    public T AssemblyServiceApi<T>() where T : NoReturnSendServiceAPI, new()
    {
        if (Owner.Get<T>() is { launch: true } unsent) return unsent;
        return GameUtilTool.addAPItoObject<T>(Owner);
    }

    /// <summary>
    /// Opens the broken connections again, and repeats what belongs to them: the login, entering the chat room, and requests
    /// that still wait for a reply. Connections that work stay as they are, and so does whatever the player is doing on them.
    /// </summary>
    public void GameReconnection()
    {
        if (HasGivenUp) return;
        if (RemoteManager.PVPRemoter is { IsDead: true }) ConnectService.ReopenPvp();
        var isMainDead = RemoteManager.MainRemoter is { IsDead: true };
        if (isMainDead) ConnectService.CreateMainConnection();
        var hasLostLogin = isMainDead && HasPlayer;
        if (hasLostLogin) GameInitializationLogic.loginApi();

        if (RemoteManager.ChatRemoter is { IsDead: true })
        {
            ConnectService.ReopenChat();
            MiniChat.RestartChatRoom();
        }

        // If the player has to log in again, LoginAPI calls AskAgain as soon as the login is granted.
        if (!hasLostLogin) SentRequests.AskAgain();
    }

    /// <summary>
    /// Closes all connections, and forgets their requests and errors. This is called when the game is restarted. Despite the
    /// method's name, this object isn't destroyed then.
    /// </summary>
    public void OnDestroy()
    {
        // A game that had given up doesn't listen for network errors any more. In any other game nothing is added twice.
        ListenForNetworkError();
        ConnectService.CloseAll();
        NoReturnSendServiceAPI.isLoginSuccess = false;
        SentRequests.DropAll();
        TakeNetworkError();
    }

    /// <summary>Shows the message of a network error, after which the game restarts. Further errors show no message.</summary>
    /// <param name="e">Its parameter is the language key of the reason, if that is known.</param>
    public void NetWorkError(EngineEvent e)
    {
        GiveUp();
        MessageBoxData.NetworkError(GameInitialization.Restart, e.eventParams as string).Show();
    }

    /// <summary>Closes all connections for good, because the game is about to end with a last message.</summary>
    public void HangUp()
    {
        GiveUp();
        ConnectService.CloseAll();
    }

    public void ListenForNetworkError()
    {
        HasGivenUp = false;
        EngineEventManager.GetInstance().AddEventListener(EngineEventType.SYSTEM_NETWORK_ERROR, NetWorkError);
    }

    protected override void OnCreated() => ListenForNetworkError();

    protected override void OnFrame()
    {
        Poll(RemoteManager.MainRemoter, EMessageDealer.BUSINESS);
        Poll(RemoteManager.ChatRemoter, EMessageDealer.CHAT);
        Poll(RemoteManager.PVPRemoter, EMessageDealer.PVP);
        Poll(RemoteManager.GetServiceIpRemoter, EMessageDealer.BUSINESS);
        if (IsMending)
        {
            MendWhatBroke();
        }
        else if (TakeNetworkError() is { } failures)
        {
            Log.Err(failures);
            EngineEventManager.Post(EngineEventType.SYSTEM_NETWORK_ERROR);
        }
        CheckAPPStatus();
    }

    protected override void OnApplicationPaused(bool paused)
    {
        LocalNotificationManager.Instance.OnApplicationPause(paused);
        if (paused) return;

        if (Clock.LastAbsence > LongAbsence.Seconds) GameInitialization.Restart();
        else LookForBreaks();
    }

    protected override void OnDestroyed() => ConnectService.CloseAll();

    private void GiveUp()
    {
        HasGivenUp = true;
        EngineEventManager.GetInstance().RemoveEventListener(EngineEventType.SYSTEM_NETWORK_ERROR, NetWorkError);
    }

    private static void Poll(Remoter? remoter, EMessageDealer dealer)
    {
        if (remoter is null) return;
        remoter.Poll();

        // If the game fails to deal with a reply, that is no network error, and isn't reported as one.
        try
        {
            remoter.RunOldestReply();
        }
        catch (Exception error) when (error.Source != ServiceAPI.HandlingFailure)
        {
            ConnectService.ReportNetworkError(error.Message);
            throw;
        }

        if (remoter.TakeOldestPush() is { } push) MessageManager.MessageDealer(push, dealer);
    }

    private static string? TakeNetworkError()
    {
        var failures = GlobalManager.isNetworkError ? GlobalManager.NetworkErrorMessge.TrimEnd() : null;
        GlobalManager.isNetworkError = false;
        GlobalManager.NetworkErrorMessge = "";
        return failures;
    }

    // Finds out which connections have broken unnoticed: a broken connection doesn't answer a probe.
    private void LookForBreaks()
    {
        mendsUntil = Clock.RealTime + MendingSeconds;
        foreach (var remoter in RemoteManager.Lasting) remoter.Probe();
    }

    private void MendWhatBroke()
    {
        if (Clock.RealTime < nextAttempt || !RemoteManager.Lasting.Any(remoter => remoter.IsDead)) return;
        nextAttempt = Clock.RealTime + SecondsBetweenAttempts;
        if (TakeNetworkError() is { } losses) Log.Warning(losses);
        GameReconnection();
    }

    // Notices that the machine has lost its network, or has it again.
    private void CheckAPPStatus()
    {
        var isReachable = Device.IsNetworkReachable;
        if (isReachable == wasReachable) return;
        wasReachable = isReachable;

        // Before the login, only the login itself is sent again after a break. So the game has to start anew.
        if (!HasPlayer)
        {
            if (!isReachable) GameInitialization.Restart();
            return;
        }

        if (isReachable) LookForBreaks();
        else ChatManager.addLocalLine("yuliaotianfuwuqilianjieduankai");
    }
}
