namespace Yorunami.Client;

public abstract partial class NoReturnSendServiceAPI
{
    private const float FirstWaitSeconds = 10, FurtherWaitSeconds = 2;
    private const int FurtherWaits = 2;

    private Routine? timeout;

    internal bool IsAwaitingReply => timeout is { IsDone: false };

    internal bool NeedsWaitPanel => needLoadingView && Owner.IsActive && IsAwaitingReply;

    /// <summary>Sends the request again if its connection was replaced. Returns whether it was.</summary>
    internal bool FollowConnection()
    {
        var earlier = remoter;
        SetRemoter();
        if (remoter == earlier) return false;
        LaunchUnderSameId();
        return true;
    }

    /// <param name="timeoutCount">How often the reply was overdue before.</param>
    protected virtual IEnumerable<Wait> WaitTimeout(int timeoutCount, float seconds)
    {
        // Unscaled time also passes while a fight is paused. While the program stands still, this time stands still too. So a
        // reply that has come in the meantime isn't overdue.
        yield return Wait.UnscaledSeconds(seconds);
        Log.Err("api WaitTimeout 10. api:" + reuqest.Path);
        WaitTimeoutError(timeoutCount);
    }

    /// <summary>Called when the reply is overdue: reconnects if necessary, and in the end gives the connection up.</summary>
    protected virtual void WaitTimeoutError(int timeoutCount)
    {
        if (timeoutCount >= FurtherWaits)
        {
            // The event below shows a message box, which may have to wait until the player has closed a page. The wait panel
            // would keep the player from closing that page. The panel stays while the timeout runs, which has called this method.
            timeout?.Stop();
            SentRequests.HideWaitPanel();
            EngineEventManager.Post(EngineEventType.SYSTEM_NETWORK_ERROR);
            return;
        }

        // Before the login, nothing is sent again: two registrations could make two players.
        if (isLoginSuccess)
        {
            var isSentAgain = FollowConnection();
            if (isSentAgain) return;

            remoter?.Abandon();
            SceneConstant.networkController.GameReconnection();
        }

        timeout = StartRoutine(WaitTimeout(timeoutCount + 1, FurtherWaitSeconds));
    }
}
