namespace Yorunami.Server;

/// <summary>Which handler serves which path. Every other one is answered with <see cref="ApiInfoCode.NotOffered"/>.</summary>
internal sealed class Routes(Periods periods)
{
    // Replies pair with requests by order alone, so answering one of these would shift every later reply.
    private static readonly HashSet<string> OneWayPaths =
    [
        ApiPaths.CHANGE_PLAYER_STATUS,
        ApiPaths.CHAT_SEND_MESSAGE,
        ApiPaths.CHAT_SEND_PRIVATE_MESSAGE,
        ApiPaths.CHAT_SEND_SYSTEM_MESSAGE,
        ApiPaths.CHAT_SEND_ARTIST_LOGINED,
        ApiPaths.CHAT_SEND_GUILD_MESSAGE,
        ApiPaths.CHAT_PRIVATE_READ,
        ApiPaths.PVP_BATTLE_CANCEL_FIND_PARTNER,
        ApiPaths.PVP_FIND_TEAM_MEMBER_FREE,
        ApiPaths.PVP_INVITER_FRIEND_PVPSERVICE,
        ApiPaths.PVP_READY,
        ApiPaths.PVP_BATTLE_ADD_BATTLE_QUEUE,
        ApiPaths.PVP_SEND_DEATH_STATUS,
        ApiPaths.PVP_BATTLE_FINISH,
    ];

    private static readonly HashSet<string> ChatPaths =
    [
        ApiPaths.CHAT_JOIN_ROOM,
        ApiPaths.CHAT_JOIN_WITH_ROOM_ID,
        ApiPaths.CHAT_CHANGE_ROOM,
        ApiPaths.CHAT_SEND_MESSAGE,
        ApiPaths.CHAT_SEND_PRIVATE_MESSAGE,
        ApiPaths.CHAT_SEND_SYSTEM_MESSAGE,
        ApiPaths.CHAT_SEND_ARTIST_LOGINED,
    ];

    private readonly Dictionary<string, Action<Call>> handlers = [];

    public static bool IsOneWay(string path) => OneWayPaths.Contains(path);

    /// <summary>The connection that carries it. "/pvp/" and "/Pvp/" belong to the main one.</summary>
    public static ConnectionKind KindOf(string path) =>
        ChatPaths.Contains(path) ? ConnectionKind.Chat
        : path.StartsWith("/PVP/", StringComparison.Ordinal) ? ConnectionKind.Pvp
        : ConnectionKind.Main;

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
