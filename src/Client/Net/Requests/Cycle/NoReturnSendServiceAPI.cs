using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// A request as a component: a request method fills and arms it, and its next frame sends it. Direct subclasses are sent
/// and forgotten; <see cref="ServiceAPI"/> adds the reply.
/// </summary>
public abstract class NoReturnSendServiceAPI : Component, ICompletion
{
    private const float FirstWait = 10, FurtherWait = 2;
    private const int LastExpiry = 2;

    private static readonly PerHost<HashSet<NoReturnSendServiceAPI>> Sent = new(() => []);
    private static readonly PerHost<bool> LoggedIn = new();

    protected readonly QVMRequest reuqest = QVMRequestConfig.InitQVMConfig();
    protected Remoter? remoter;

    private bool _launch;
    private Opening? askersOpening;
    private Routine? timeout;

    /// <summary>True from a successful login until the next login is asked for.</summary>
    public static ref bool isLoginSuccess => ref LoggedIn.Value;

    /// <summary>Arming makes it a new request; only a resend after a time-out keeps the id.</summary>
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
    /// On a new day the request isn't sent, and the player is told of the day instead. What only reports something that has happened,
    /// such as a fight's result or a notice that was read, must set it to false: otherwise the server would never hear of it.
    /// </summary>
    public bool checkNewDay { get; set; } = true;
    public bool needLoadingView { get; set; } = true;

    /// <summary>The component removes itself when it is done.</summary>
    public bool isAutoKill { get; set; } = true;

    /// <summary>The wait panel stays up for a request or view that follows.</summary>
    public bool isMerge { get; set; }

    /// <summary>For what is never answered: nobody can have heard it.</summary>
    internal event Action? Unheard;

    /// <summary>On whose behalf it is sent; none for the game's own.</summary>
    internal EngineObject? Asker { get; private set; }

    /// <summary>The scene object that the asker is, or belongs to.</summary>
    internal SceneObject? AskersPlace { get; private set; }

    /// <summary>Whoever stands in a view that has closed meanwhile counts as gone, even if it has come back.</summary>
    protected bool IsAskerGone => Asker is { } asker && (asker == null || askersOpening is { IsOver: true });

    /// <summary>Its reply has come, or can't come any more.</summary>
    public bool IsDone => IsGone;

    /// <summary>It hasn't been sent yet, and on a new day it won't be.</summary>
    internal bool AwaitsNewDayCheck => checkNewDay && !Sent.Value.Contains(this);

    /// <summary>Some reply is still to come.</summary>
    internal static bool AreAnyAwaited => Sent.Value.Any(static request => request.timeout is { IsDone: false });

    // The account that is played; on the title, the one that will be.
    internal static string CachedPlayerId => Played is { } player
        ? $"{player.playerId}" : Cookies.GetInstance().GetUserLocalCacheByName(Cookies.PlayerIdKey);
    protected static string CachedAccountCode =>
        Played?.verificationCode ?? Cookies.GetInstance().GetUserLocalCacheByName("verificationCode");

    /// <summary>The parameter by which most requests name their sender.</summary>
    protected static (string, JsonNode?) Me => ("playerId", CachedPlayerId);

    private static PlayerData? Played => DataManage.GetInstance().playerData is { playerId: >= 1 } player ? player : null;

    private bool NeedsWaitPanel => needLoadingView && Owner.IsActive && timeout is { IsDone: false };

    /// <summary>Nothing with a lower one is sent before it.</summary>
    internal virtual int Precedence => 0;

    private bool MustWait => SceneConstant.networkController?.Owner.GetAll<NoReturnSendServiceAPI>()
        .Any(other => other.launch && other.Precedence > Precedence) == true;

    /// <summary>Ends every request: after a soft restart none may time out, reconnect or be sent again.</summary>
    internal static void DropAll()
    {
        isLoginSuccess = false;
        var requests = Scenes.Roots.SelectMany(root => root.GetAllInTree<NoReturnSendServiceAPI>(includeInactive: true));
        Sent.Value.Clear();
        foreach (var request in requests.ToList()) request.Destroy();
    }

    /// <summary>What waits for a reply on a line that has been replaced since is asked again, without waiting for its time-out.</summary>
    internal static void AskAgain()
    {
        // Before the login only the login itself may come twice: two registrations would be two players.
        foreach (var request in Sent.Value.Where(request => isLoginSuccess || request is LoginAPI))
            if (request.timeout is { IsDone: false } && request.HasNewLine()) request._launch = true;
    }

    /// <summary>No reply can come on that line any more, and none is asked for elsewhere.</summary>
    internal static void EndAllOn(Remoter line)
    {
        foreach (var request in Sent.Value.Where(request => request.remoter == line).ToList()) request.GiveUp();
    }

    internal void AskFor(EngineObject asker, SceneObject place) =>
        (Asker, AskersPlace, askersOpening) = (asker, place, place.GetInParents<GameView>()?.Opening);

    /// <summary>Sent once, both have what they ask for. What nobody answers asks for nothing, and may be meant twice.</summary>
    internal virtual bool AsksTheSameAs(NoReturnSendServiceAPI other) => false;

    /// <summary>Left to the last request that needs it: else the player could act again while a payment is under way.</summary>
    protected static void HideWaitPanel()
    {
        if (!Sent.Value.Any(request => request.NeedsWaitPanel)) SceneConstant.waitPanle?.DelayHide();
    }

    protected static void ErrorPopupCallback() => GameInitialization.Restart();

    /// <summary>Replaces path and parameters.</summary>
    protected void Fill(string path, params ReadOnlySpan<(string Key, JsonNode? Value)> parameters)
    {
        reuqest.Path = path;
        reuqest.Parameters.Clear();
        foreach (var (key, value) in parameters)
            if (value is not null) reuqest.Parameters.Add(key, value);
    }

    /// <summary>Fills the request, leaving out parameters without a value, and arms it.</summary>
    protected internal void Launch(string path, params ReadOnlySpan<(string Key, JsonNode? Value)> parameters)
    {
        Fill(path, parameters);
        launch = true;
    }

    /// <summary>It was never sent, or can't be sent again: no reply will come.</summary>
    protected virtual void OnUnanswered() => Unheard?.Invoke();

    protected virtual void SetRemoter() => remoter = ApiPaths.ConnectionOf(reuqest.Path) switch
    {
        ConnectionKind.Chat => RemoteManager.ChatRemoter,
        ConnectionKind.Pvp => RemoteManager.PVPRemoter,
        _ => RemoteManager.MainRemoter,
    };

    protected virtual void SendAPIRequest()
    {
        // A reply that nobody takes would go to the next request.
        Transmit(ApiPaths.IsAnswered(reuqest.Path) ? _ => { } : null);
        if (Unheard is { } regret) remoter!.DoIfUnheard(regret);
        Finish();
    }

    protected virtual IEnumerable<Wait> WaitTimeout(int timeoutCount, float seconds)
    {
        // A pause of the fight doesn't hold it up. A program that has stood still may have its answer waiting.
        yield return Wait.UnscaledSeconds(seconds);
        Log.Err("api WaitTimeout 10. api:" + reuqest.Path);
        WaitTimeoutError(timeoutCount);
    }

    /// <param name="timeoutCount">The number of expiries before this one.</param>
    protected virtual void WaitTimeoutError(int timeoutCount)
    {
        if (timeoutCount >= LastExpiry)
        {
            // The box that says so may have to wait until the player has closed a page beneath the wait panel.
            timeout?.Stop();
            HideWaitPanel();
            EngineEventManager.Post(EngineEventType.SYSTEM_NETWORK_ERROR);
            return;
        }

        if (isLoginSuccess)
        {
            if (HasNewLine())
            {
                _launch = true;
                return;
            }

            remoter?.Abandon();
            SceneConstant.networkController.GameReconnection();
        }

        timeout = StartRoutine(WaitTimeout(timeoutCount + 1, FurtherWait));
    }

    /// <exception cref="CommunicationException">Nothing was sent.</exception>
    protected void Transmit(Action<ReadFuture>? onReply) =>
        (remoter ?? throw new CommunicationException(CommunicationException.Unavailable)).AsyncRemote(reuqest, onReply);

    /// <summary>Nothing more is waited for. A component that was armed again meanwhile stays to send that.</summary>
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
        if (IsMaintenance() || CheckedIsNewDay()) GiveUp();
        else Send();
    }

    protected override void OnDestroyed()
    {
        if (!Sent.Value.Remove(this)) OnUnanswered();
        if (needLoadingView && !isMerge) HideWaitPanel();
    }

    private static void QutApp() => Device.Quit();

    private static void ServerMaintain() => MessageBoxData.Unavoidable(GlobalManager.GetInstance().maintenanceStr, QutApp).Show();

    private static bool IsMaintenance()
    {
        var global = GlobalManager.GetInstance();
        var now = global.NowTotaMilillisecond;
        var isInWindow = global.maintenanceTimeStart > 0 && global.maintenanceTimeStart <= now && now < global.maintenanceTimeEnd;
        if (!isInWindow || global.MayPlayThrough) return false;
        ServerMaintain();
        return true;
    }

    private bool HasNewLine()
    {
        var used = remoter;
        SetRemoter();
        return remoter != used;
    }

    private bool CheckedIsNewDay() => checkNewDay && GlobalManager.GetInstance().CheckedIsNewDay();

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
            GiveUp();
        }
        catch (CommunicationException) when (SceneConstant.networkController is { IsMending: true })
        {
            timeout.Stop();
            _launch = true;
        }
        catch (CommunicationException error)
        {
            ConnectService.ReportNetworkError($"{reuqest.Path}: {error.Message}");
            GiveUp();
        }
    }

    // No follow-up will come to take the wait panel over.
    private void GiveUp()
    {
        isMerge = false;
        Sent.Value.Remove(this);
        Destroy();
    }
}
