namespace Yorunami.Server;

/// <summary>Which handler serves which path. Every other one is answered with <see cref="ApiInfoCode.NotOffered"/>.</summary>
internal sealed class Routes(Periods periods)
{
    private readonly Dictionary<string, Action<Call>> handlers = [];

    /// <summary>A request of a logged-in player; a "playerId" in it must be that player's own.</summary>
    public void Add(string path, Action<Call> handler) => AddAboutAnother(path, call =>
    {
        Refusal.Unless(!call.Has("playerId") || call.Int("playerId") == call.PlayerId, ApiInfoCode.NotAllowed);
        handler(call);
    });

    /// <summary>A request of a logged-in player whose "playerId" names whom it is about.</summary>
    public void AddAboutAnother(string path, Action<Call> handler) => AddOpen(path, call =>
    {
        periods.Turn(call.Player);
        handler(call);
    });

    /// <summary>A request on the chat or the PVP connection. The caller's document is loaded only if the handler asks.</summary>
    /// <param name="senderKey">The parameter that must be the caller's own id, if there is one.</param>
    /// <param name="onStranger">Answers in place of the refusal when the mark is unknown or the sender another.</param>
    public void AddMarked(string path, string? senderKey, Action<Call> handler, Action<Call>? onStranger = null) =>
        AddOpen(path, call =>
        {
            var isSender = call.HasCaller && (senderKey is null || call.Int(senderKey) == call.PlayerId);
            (isSender ? handler : onStranger ?? throw new Refusal(ApiInfoCode.NotAllowed))(call);
        });

    /// <summary>A request that needs no login.</summary>
    public void AddOpen(string path, Action<Call> handler) => handlers.Add(path, handler);

    /// <summary>For a test that puts a handler of its own in the place of the real one.</summary>
    public void Remove(string path) => handlers.Remove(path);

    public bool Serves(string path) => handlers.ContainsKey(path);

    public Action<Call> HandlerOf(string path) => handlers.GetValueOrDefault(path) ?? throw new Refusal(ApiInfoCode.NotOffered);
}
