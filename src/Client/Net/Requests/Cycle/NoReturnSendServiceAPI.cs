using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// A request to the server, as a component. One of its methods sets its parameters, and the next frame sends it. Only a request
/// that is a <see cref="ServiceAPI"/> waits for a reply.
/// </summary>
public abstract class NoReturnSendServiceAPI : Component, ICompletion
{
    // The seconds until a reply is overdue, at first and after each further attempt.
    private const float FirstWait = 10, FurtherWait = 2;

    // How often a reply may be overdue before the game gives the connection up.
    private const int LastExpiry = 2;

    // The requests that were sent and still exist.
    private static readonly PerHost<HashSet<NoReturnSendServiceAPI>> Sent = new(() => []);
    private static readonly PerHost<bool> LoggedIn = new();

    protected readonly QVMRequest reuqest = QVMRequestConfig.InitQVMConfig();
    protected Remoter? remoter;

    private bool _launch;
    private Opening? askersOpening;
    private Routine? timeout;

    /// <summary>
    /// Whether the server has accepted the last login. This becomes false when another login is requested.
    /// </summary>
    public static ref bool isLoginSuccess => ref LoggedIn.Value;

    /// <summary>
    /// Whether the request is sent in the next frame. Setting this to true also gives the request a new id. But a request that is
    /// sent again because no reply has come must keep its id. Then only the field _launch is set.
    /// </summary>
    public bool launch
    {
        get => _launch;
        set
        {
            _launch = value;
            if (!value) return;
            reuqest.Id = QVMRequestConfig.NewId();
            Log.Warning("pre send", reuqest.Path);
        }
    }

    /// <summary>
    /// Whether a new day stops the request. Then the player is told of the new day instead. A request that only reports something
    /// that has happened, such as a fight's result, must set this to false. Otherwise the server would never hear of it.
    /// </summary>
    public bool checkNewDay { get; set; } = true;

    /// <summary>Whether the wait panel keeps the player from acting until the reply has come.</summary>
    public bool needLoadingView { get; set; } = true;

    /// <summary>Whether the component removes itself when it is done.</summary>
    public bool isAutoKill { get; set; } = true;

    /// <summary>Whether the wait panel stays up after the reply, for another request or a view that follows at once.</summary>
    public bool isMerge { get; set; }

    /// <summary>
    /// Raised if the request has probably not reached the server. Requests that expect a reply have other events.
    /// </summary>
    internal event Action? Unheard;

    /// <summary>The component or scene object for which the request is sent, or null if the game sends it for itself.</summary>
    internal EngineObject? Asker { get; private set; }

    /// <summary>The scene object of the asker. If the asker is a scene object itself, this is the asker.</summary>
    internal SceneObject? AskersPlace { get; private set; }

    /// <summary>
    /// Whether the asker was destroyed, or its view was closed after the request was made. A view that was closed and then opened
    /// again counts as closed too.
    /// </summary>
    protected bool IsAskerGone
    {
        get
        {
            if (Asker is null) return false;

            // Unlike "is null", this is true for an asker that was destroyed.
            if (Asker == null) return true;
            return askersOpening is { IsOver: true };
        }
    }

    /// <summary>Whether the reply has come, or can't come any more.</summary>
    public bool IsDone => IsGone;

    /// <summary>Whether the request hasn't been sent yet, and a new day can still stop it.</summary>
    internal bool AwaitsNewDayCheck => checkNewDay && !Sent.Value.Contains(this);

    /// <summary>Whether any request still waits for its reply.</summary>
    internal static bool AreAnyAwaited => Sent.Value.Any(static request => request.IsAwaitingReply);

    /// <summary>
    /// The id of the player who is logged in. Before the login, this is the id of the account that is stored on the device.
    /// </summary>
    internal static string CachedPlayerId =>
        Played is { } player ? $"{player.playerId}" : Cookies.GetInstance().GetUserLocalCacheByName(Cookies.PlayerIdKey);

    /// <summary>The secret account code of the same player as <see cref="CachedPlayerId"/>.</summary>
    protected static string CachedAccountCode =>
        Played?.verificationCode ?? Cookies.GetInstance().GetUserLocalCacheByName("verificationCode");

    /// <summary>The parameter by which most requests name their sender.</summary>
    protected static (string, JsonNode?) Me => ("playerId", CachedPlayerId);

    private static PlayerData? Played => DataManage.GetInstance().playerData is { playerId: >= 1 } player ? player : null;

    private bool IsAwaitingReply => timeout is { IsDone: false };

    private bool NeedsWaitPanel => needLoadingView && Owner.IsActive && IsAwaitingReply;

    /// <summary>
    /// How urgent the request is. As long as a request with a higher number waits to be sent, all requests with lower numbers
    /// wait too.
    /// </summary>
    internal virtual int Precedence => 0;

    private bool MustWait => SceneConstant.networkController?.Owner.GetAll<NoReturnSendServiceAPI>()
        .Any(other => other.launch && other.Precedence > Precedence) == true;

    /// <summary>Ends every request. After a restart of the game, none of them may time out, reconnect or be sent again.</summary>
    internal static void DropAll()
    {
        isLoginSuccess = false;
        var requests = Scenes.Roots.SelectMany(root => root.GetAllInTree<NoReturnSendServiceAPI>(includeInactive: true));

        // This lets OnDestroyed report for each request that no reply will come.
        Sent.Value.Clear();
        foreach (var request in requests.ToList()) request.Destroy();
    }

    /// <summary>
    /// If a connection was replaced while requests waited for their replies, this sends these requests again at once. Otherwise
    /// each request would be sent again only when its reply is overdue.
    /// </summary>
    internal static void AskAgain()
    {
        foreach (var request in Sent.Value.Where(request => request.IsAwaitingReply))
        {
            // Before the login, only the login itself may be sent twice. Two registrations could make two players.
            if (!isLoginSuccess && request is not LoginAPI) continue;

            var isOnNewConnection = request.SwitchConnection();
            if (isOnNewConnection) request._launch = true;
        }
    }

    /// <summary>Ends the requests that were sent over a connection that is closed for good.</summary>
    internal static void EndAllOn(Remoter connection)
    {
        foreach (var request in Sent.Value.Where(request => request.remoter == connection).ToList()) request.GiveUp();
    }

    internal void AskFor(EngineObject asker, SceneObject place)
    {
        Asker = asker;
        AskersPlace = place;
        askersOpening = place.GetInParents<GameView>()?.Opening;
    }

    /// <summary>
    /// Whether the other request asks for the same thing, so that it is enough to send one of them. For requests without a reply
    /// this is always false: the player may want to send a chat message twice, for example.
    /// </summary>
    internal virtual bool AsksTheSameAs(NoReturnSendServiceAPI other) => false;

    /// <summary>Hides the wait panel, unless another request still needs it, such as a payment that is under way.</summary>
    protected static void HideWaitPanel()
    {
        if (!Sent.Value.Any(request => request.NeedsWaitPanel)) SceneConstant.waitPanle?.DelayHide();
    }

    protected static void ErrorPopupCallback() => GameInitialization.Restart();

    /// <summary>Sets the path and the parameters. Parameters without a value are left out.</summary>
    protected void Fill(string path, params ReadOnlySpan<(string Key, JsonNode? Value)> parameters)
    {
        reuqest.Path = path;
        reuqest.Parameters.Clear();
        foreach (var (key, value) in parameters)
            if (value is not null) reuqest.Parameters.Add(key, value);
    }

    /// <summary>
    /// Sets the path and the parameters, and has the request sent in the next frame. Parameters without a value are left out.
    /// </summary>
    protected internal void Launch(string path, params ReadOnlySpan<(string Key, JsonNode? Value)> parameters)
    {
        Fill(path, parameters);
        launch = true;
    }

    /// <summary>Called when no reply can come, because the request wasn't sent or its connection is closed for good.</summary>
    protected virtual void OnUnanswered() => Unheard?.Invoke();

    /// <summary>Chooses the connection over which the request is sent.</summary>
    protected virtual void SetRemoter() => remoter = ApiPaths.ConnectionOf(reuqest.Path) switch
    {
        ConnectionKind.Chat => RemoteManager.ChatRemoter,
        ConnectionKind.Pvp => RemoteManager.PVPRemoter,
        _ => RemoteManager.MainRemoter,
    };

    protected virtual void SendAPIRequest()
    {
        // Each reply goes to the oldest handler that waits. So even a reply that nobody needs must have a handler. Otherwise the
        // handler of the next request would get this reply.
        Action<ReadFuture> ignore = _ => { };
        var isAnswered = ApiPaths.IsAnswered(reuqest.Path);
        Transmit(isAnswered ? ignore : null);
        if (Unheard is not null) remoter!.DoIfUnheard(Unheard);
        Finish();
    }

    /// <summary>Waits until the reply is overdue.</summary>
    /// <param name="timeoutCount">How often the reply was overdue before.</param>
    /// <param name="seconds">How long the reply may take.</param>
    protected virtual IEnumerable<Wait> WaitTimeout(int timeoutCount, float seconds)
    {
        // Unscaled time also passes while a fight is paused. While the program stands still, this time stands still too. So a
        // reply that has come in the meantime isn't overdue.
        yield return Wait.UnscaledSeconds(seconds);
        Log.Err("api WaitTimeout 10. api:" + reuqest.Path); // The text says 10 for every wait, also for shorter ones.
        WaitTimeoutError(timeoutCount);
    }

    /// <summary>Called when the reply is overdue: reconnects if necessary, and in the end gives the connection up.</summary>
    /// <param name="timeoutCount">How often the reply was overdue before.</param>
    protected virtual void WaitTimeoutError(int timeoutCount)
    {
        if (timeoutCount >= LastExpiry)
        {
            // The message box may wait until the player has closed a page. The wait panel would keep the player from closing it.
            timeout?.Stop();
            HideWaitPanel();
            EngineEventManager.Post(EngineEventType.SYSTEM_NETWORK_ERROR);
            return;
        }

        if (isLoginSuccess)
        {
            var isOnNewConnection = SwitchConnection();
            if (isOnNewConnection)
            {
                _launch = true;
                return;
            }

            remoter?.Abandon();
            SceneConstant.networkController.GameReconnection();
        }

        timeout = StartRoutine(WaitTimeout(timeoutCount + 1, FurtherWait));
    }

    /// <param name="onReply">Called with the reply. It is null for a request to which the server doesn't reply.</param>
    /// <exception cref="CommunicationException">Nothing was sent.</exception>
    protected void Transmit(Action<ReadFuture>? onReply)
    {
        if (remoter is null) throw new CommunicationException(CommunicationException.Unavailable);
        remoter.AsyncRemote(reuqest, onReply);
    }

    /// <summary>Stops waiting for a reply and removes the component, unless it has another request to send by now.</summary>
    protected void Finish()
    {
        timeout?.Stop();
        if (isAutoKill && !launch) Destroy();
    }

    protected override void OnFrame()
    {
        if (!_launch || MustWait) return;
        _launch = false;
        timeout?.Stop();
        if (needLoadingView) SceneConstant.waitPanle?.Show(true);

        var isStopped = StopForMaintenance() || StopForNewDay();
        if (isStopped) GiveUp();
        else Send();
    }

    protected override void OnDestroyed()
    {
        // A request that was never sent, or was given up, isn't in the set.
        var wasInSet = Sent.Value.Remove(this);
        if (!wasInSet) OnUnanswered();
        if (needLoadingView && !isMerge) HideWaitPanel();
    }

    private static void QutApp() => Device.Quit();

    private static void ServerMaintain() => MessageBoxData.Unavoidable(GlobalManager.GetInstance().maintenanceStr, QutApp).Show();

    // If maintenance keeps the player out now, tells them so and ends the game. Returns whether the player is kept out.
    private static bool StopForMaintenance()
    {
        var global = GlobalManager.GetInstance();
        var now = global.NowTotaMilillisecond;
        var isInWindow = global.maintenanceTimeStart > 0 && global.maintenanceTimeStart <= now && now < global.maintenanceTimeEnd;
        if (!isInWindow || global.MayPlayThrough) return false;
        ServerMaintain();
        return true;
    }

    // Chooses the connection anew. Returns whether the request has another connection now.
    private bool SwitchConnection()
    {
        var earlier = remoter;
        SetRemoter();
        return remoter != earlier;
    }

    // If a new day has begun and may stop the request, tells the player so. Returns whether the player has been told.
    private bool StopForNewDay() => checkNewDay && GlobalManager.GetInstance().CheckedIsNewDay();

    private void Send()
    {
        Sent.Value.Add(this);
        timeout = StartRoutine(WaitTimeout(0, FirstWait));
        try
        {
            SetRemoter();
            SendAPIRequest();
        }
        catch (CommunicationException) when (remoter is { IsStopped: true } && remoter == RemoteManager.PVPRemoter)
        {
            // The game has closed the PVP connection on purpose, so this is no network error.
            GiveUp();
        }
        catch (CommunicationException) when (SceneConstant.networkController is { IsMending: true })
        {
            // The connections are just being opened again. So the next frame tries once more to send the request.
            timeout.Stop();
            _launch = true;
        }
        catch (CommunicationException error)
        {
            ConnectService.ReportNetworkError($"{reuqest.Path}: {error.Message}");
            GiveUp();
        }
    }

    private void GiveUp()
    {
        // The wait panel has to go, since nothing will follow that still needs it.
        isMerge = false;

        // This lets OnDestroyed report that no reply will come.
        Sent.Value.Remove(this);
        Destroy();
    }
}
