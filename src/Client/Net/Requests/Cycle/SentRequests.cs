namespace Yorunami.Client;

/// <summary>The requests that were sent, until they are given up or destroyed.</summary>
internal static class SentRequests
{
    private static readonly PerHost<HashSet<NoReturnSendServiceAPI>> Sent = new(() => []);

    public static bool AreAnyAwaited => Sent.Value.Any(static request => request.IsAwaitingReply);

    public static bool Contains(NoReturnSendServiceAPI request) => Sent.Value.Contains(request);

    public static void Add(NoReturnSendServiceAPI request) => Sent.Value.Add(request);

    public static bool Remove(NoReturnSendServiceAPI request) => Sent.Value.Remove(request);

    /// <summary>
    /// Sends the requests again whose connection was replaced while they waited for a reply. Otherwise each would be sent again
    /// only when its reply is overdue.
    /// </summary>
    public static void AskAgain()
    {
        foreach (var request in Sent.Value.Where(request => request.IsAwaitingReply))
        {
            // Before the login, only the login itself may be sent twice. Two registrations could make two players.
            if (NoReturnSendServiceAPI.isLoginSuccess || request is LoginAPI) request.FollowConnection();
        }
    }

    public static void EndAllOn(Remoter connection)
    {
        foreach (var request in Sent.Value.Where(request => request.WasSentOver(connection)).ToList()) request.GiveUp();
    }

    /// <summary>Ends all requests because the game restarts, also those that weren't sent yet.</summary>
    public static void DropAll()
    {
        // The list is emptied first, because a destroyed request tells its asker that it has ended only if it isn't in the list.
        Sent.Value.Clear();
        var requests = Scenes.Roots.SelectMany(root => root.GetAllInTree<NoReturnSendServiceAPI>(includeInactive: true));
        foreach (var request in requests.ToList()) request.Destroy();
    }

    public static void HideWaitPanel()
    {
        if (!Sent.Value.Any(request => request.NeedsWaitPanel)) SceneConstant.waitPanle?.DelayHide();
    }
}
