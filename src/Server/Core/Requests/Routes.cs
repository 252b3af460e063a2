namespace Yorunami.Server;

internal sealed class Routes(Periods periods)
{
    private readonly Dictionary<string, Action<Call>> handlers = [];

    /// <summary>Adds a request of a logged-in player. A "playerId" in the request must be that player's own.</summary>
    public void Add(string path, Action<Call> handler) => AddAboutAnother(path, call =>
    {
        Refusal.Unless(!call.Has("playerId") || call.Int("playerId") == call.PlayerId, ApiInfoCode.NotAllowed);
        handler(call);
    });

    /// <summary>Adds a request of a logged-in player, in which "playerId" may name another player whom it is about.</summary>
    public void AddAboutAnother(string path, Action<Call> handler) => AddOpen(path, call =>
    {
        // Without a login there is no call.Player, and the request is refused here.
        periods.BeginNewOnes(call.Player);
        handler(call);
    });

    /// <summary>
    /// Adds a request on the chat or the PVP connection, whose caller is known by a mark and not by a login. The caller's
    /// document is loaded only if the handler asks for it.
    /// </summary>
    /// <param name="senderKey">The parameter that must be the caller's own id, if there is one.</param>
    /// <param name="onWrongMark">
    /// Answers the request when its mark is unknown or its sender is not the caller. Without it, the request is refused.
    /// </param>
    public void AddMarked(string path, string? senderKey, Action<Call> handler, Action<Call>? onWrongMark = null) =>
        AddOpen(path, call =>
        {
            var isSender = call.HasCaller && (senderKey is null || call.Int(senderKey) == call.PlayerId);
            if (isSender) handler(call);
            else if (onWrongMark is not null) onWrongMark(call);
            else throw new Refusal(ApiInfoCode.NotAllowed);
        });

    /// <summary>Adds a request that needs no login.</summary>
    public void AddOpen(string path, Action<Call> handler) => handlers.Add(path, handler);

    /// <summary>Removes a path's handler, so that a test can add its own.</summary>
    public void Remove(string path) => handlers.Remove(path);

    public bool Serves(string path) => handlers.ContainsKey(path);

    public Action<Call> HandlerOf(string path) => handlers.GetValueOrDefault(path) ?? throw new Refusal(ApiInfoCode.NotOffered);
}
