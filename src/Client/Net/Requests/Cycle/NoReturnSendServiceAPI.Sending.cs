namespace Yorunami.Client;

public abstract partial class NoReturnSendServiceAPI
{
    protected Remoter? remoter;

    /// <summary>
    /// Raised if the request has probably not reached the server. Requests that expect a reply have other events.
    /// </summary>
    internal event Action? Undelivered;

    /// <summary>Whether a new day can still stop the request before it is sent for the first time.</summary>
    internal bool AwaitsNewDayCheck => checkNewDay && !SentRequests.Contains(this);

    private bool MustWait => SceneConstant.networkController?.Owner.GetAll<NoReturnSendServiceAPI>()
        .Any(other => other.launch && other.Urgency > Urgency) == true;

    internal bool WasSentOver(Remoter connection) => remoter == connection;

    internal void GiveUp()
    {
        isMerge = false; // Nothing will follow that still needs the wait panel.
        SentRequests.Remove(this);
        Destroy();
    }

    protected static void ErrorPopupCallback() => GameInitialization.Restart();

    protected virtual void SetRemoter() => remoter = ApiPaths.ConnectionOf(reuqest.Path) switch
    {
        ConnectionKind.Chat => RemoteManager.ChatRemoter,
        ConnectionKind.Pvp => RemoteManager.PVPRemoter,
        _ => RemoteManager.MainRemoter,
    };

    protected virtual void SendAPIRequest()
    {
        // Even a reply that nobody needs must have a handler. Otherwise the handler of the next request would get it.
        Action<ReadFuture> ignore = _ => { };
        var isAnswered = ApiPaths.IsAnswered(reuqest.Path);
        Transmit(isAnswered ? ignore : null);
        if (Undelivered is not null) remoter!.DoIfUndelivered(Undelivered);
        Finish();
    }

    /// <param name="onReply">Called with the reply. It is null for a request to which the server doesn't reply.</param>
    /// <exception cref="CommunicationException">Nothing was sent.</exception>
    protected void Transmit(Action<ReadFuture>? onReply)
    {
        if (remoter is null) throw new CommunicationException(CommunicationException.Unavailable);
        remoter.AsyncRemote(reuqest, onReply);
    }

    /// <summary>Stops waiting for a reply and removes the component, unless the request is about to be sent again.</summary>
    protected void Finish()
    {
        timeout?.Stop();
        if (isAutoKill && !launch) Destroy();
    }

    /// <summary>Called when no reply can come, because the request wasn't sent or its connection is closed for good.</summary>
    protected virtual void OnUnanswered() => Undelivered?.Invoke();

    protected override void OnFrame()
    {
        if (!_launch || MustWait) return;
        _launch = false;
        timeout?.Stop();
        if (needLoadingView) SceneConstant.waitPanle?.Show(true);

        // If maintenance or a new day stops the request, these checks also tell the player of it.
        var isStopped = SceneConstant.networkController is { HasGivenUp: true }
            || MaintenanceCheck.IsMaintenance()
            || (checkNewDay && GlobalManager.GetInstance().CheckedIsNewDay());
        if (isStopped) GiveUp();
        else Send();
    }

    protected override void OnDestroyed()
    {
        // A request that was never sent, or was given up, isn't among the sent ones. No reply to it can come.
        var wasAmongSent = SentRequests.Remove(this);
        if (!wasAmongSent) OnUnanswered();
        if (needLoadingView && !isMerge) SentRequests.HideWaitPanel();
    }

    private void Send()
    {
        SentRequests.Add(this);
        timeout = StartRoutine(WaitTimeout(0, FirstWaitSeconds));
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
            // The connections are just being opened again.
            timeout.Stop();
            LaunchUnderSameId();
        }
        catch (CommunicationException error)
        {
            ConnectService.ReportNetworkError($"{reuqest.Path}: {error.Message}");
            GiveUp();
        }
    }

    // Has the request sent again in the next frame. By its id the server knows that it is the same request.
    private void LaunchUnderSameId() => _launch = true;
}
