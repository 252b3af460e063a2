namespace Yorunami.Client;

/// <summary>
/// The network pump: first in every frame it hands each connection's oldest reply and oldest push to the game, in the order in
/// which they have come.
/// </summary>
public sealed class NetworkController : Component
{
    /// <summary>After an absence a lost line is no failure for so long: the server may have to come back too.</summary>
    private const double MendingSeconds = 15;

    private const double SecondsBetweenAttempts = 0.5;

    private double mendsUntil, nextAttempt;
    private bool wasReachable = true;

    protected override int Order => int.MinValue;

    /// <summary>What cannot be sent now can be in a moment.</summary>
    public bool IsMending => Clock.RealTime < mendsUntil;

    /// <summary>The box stands whose only way leads to a fresh start: until then nothing is taken up again.</summary>
    public bool HasGivenUp { get; private set; }

    private static bool HasPlayer => DataManage.GetInstance().playerData is not null;

    /// <summary>
    /// The one request of that class: before it is sent whoever asks shares it, and afterwards a new one takes its place.
    /// </summary>
    public T AssemblyServiceApi<T>() where T : NoReturnSendServiceAPI, new() =>
        Owner.Get<T>() is { launch: true } unsent ? unsent : GameUtilTool.addAPItoObject<T>(Owner);

    /// <summary>
    /// Opens the dead connections anew, with what belongs to each: the login and the chat room. What has waited for a reply
    /// on them is asked for again. A line that answers is left alone, and so is whatever the player has under way on it.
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

        if (!hasLostLogin) NoReturnSendServiceAPI.AskAgain();
    }

    /// <summary>The network's part of a soft restart.</summary>
    public void OnDestroy()
    {
        ListenForNetworkError();
        ConnectService.CloseAll();
        NoReturnSendServiceAPI.DropAll();
        TakeNetworkError();
    }

    /// <summary>Stops listening, so that several failures in a row show one box. Who knows the reason's text sends its key.</summary>
    public void NetWorkError(EngineEvent e)
    {
        GiveUp();
        MessageBoxData.NetworkError(GameInitialization.Restart, e.eventParams as string).Show();
    }

    /// <summary>The game waits only for its end, and nothing is to come between.</summary>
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

    /// <returns>What has failed since it was last taken.</returns>
    private static string? TakeNetworkError()
    {
        var failures = GlobalManager.isNetworkError ? GlobalManager.NetworkErrorMessge.TrimEnd() : null;
        (GlobalManager.isNetworkError, GlobalManager.NetworkErrorMessge) = (false, "");
        return failures;
    }

    // A line that has died in silence shows it only by not answering.
    private void LookForBreaks()
    {
        mendsUntil = Clock.RealTime + MendingSeconds;
        foreach (var line in RemoteManager.Lasting) line.Probe();
    }

    private void MendWhatBroke()
    {
        if (Clock.RealTime < nextAttempt || !RemoteManager.Lasting.Any(line => line.IsDead)) return;
        nextAttempt = Clock.RealTime + SecondsBetweenAttempts;
        if (TakeNetworkError() is { } losses) Log.Warning(losses);
        GameReconnection();
    }

    /// <summary>Reacts when the device loses its network or gets it back.</summary>
    private void CheckAPPStatus()
    {
        if (Device.IsNetworkReachable == wasReachable) return;
        wasReachable = !wasReachable;
        if (wasReachable && HasPlayer) LookForBreaks();
        else if (HasPlayer) ChatManager.addLocalLine("yuliaotianfuwuqilianjieduankai");
        else if (!wasReachable) GameInitialization.Restart();
    }
}
