namespace Yorunami.Server;

/// <summary>Which handler serves which path.</summary>
internal sealed class Routes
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
        ApiPaths.PVP_BATTLE_CANCEL_FIND_PARTNER,
        ApiPaths.PVP_FIND_TEAM_MEMBER_FREE,
        ApiPaths.PVP_INVITER_FRIEND_PVPSERVICE,
        ApiPaths.PVP_READY,
        ApiPaths.PVP_BATTLE_ADD_BATTLE_QUEUE,
        ApiPaths.PVP_SEND_DEATH_STATUS,
        ApiPaths.PVP_BATTLE_FINISH,
    ];

    private readonly Dictionary<string, Action<Call>> handlers = [];

    public static bool IsOneWay(string path) => OneWayPaths.Contains(path);

    /// <summary>A request of a logged-in player; a "playerId" in it must be that player's own.</summary>
    public void Add(string path, Action<Call> handler) => AddOpen(path, call =>
    {
        var ownId = call.Player.Id;
        Refusal.Unless(!call.Has("playerId") || call.Int("playerId") == ownId, ApiInfoCode.NotAllowed);
        handler(call);
    });

    /// <summary>A request that needs no login.</summary>
    public void AddOpen(string path, Action<Call> handler) => handlers.Add(path, handler);

    public Action<Call> HandlerOf(string path) => handlers.GetValueOrDefault(path) ?? throw new Refusal(ApiInfoCode.NotOffered);
}
