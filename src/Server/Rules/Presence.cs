namespace Yorunami.Server;

/// <summary>What each player is doing, as the client numbers it. It is kept in memory only.</summary>
internal sealed class Presence(Town town, GameClock clock) : Feature
{
    public const int Online = 70, Offline = 80;

    private readonly Dictionary<int, int> statuses = [];

    /// <summary>Townspeople who do nothing in particular are online in their hours.</summary>
    public int StatusOf(int playerId) =>
        statuses.GetValueOrDefault(playerId, town.Find(playerId)?.IsAwake(clock.Now) == true ? Online : Offline);

    /// <summary>Persons tell their own; this is how townspeople get one.</summary>
    public void Set(int playerId, int status) => statuses[playerId] = status;

    /// <summary>A townsperson's hours count again.</summary>
    public void Clear(int playerId) => statuses.Remove(playerId);

    public override void AddRoutes(Routes routes) =>
        routes.Add(ApiPaths.CHANGE_PLAYER_STATUS, call => Set(call.PlayerId, call.Int("status", 0, Offline)));

    public override void Describe(Player player, JsonObject playerMsg) => playerMsg["status"] = StatusOf(player.Id);

    public override void OnLogin(Call call, bool isFirstOfDay) => Set(call.PlayerId, Online);

    public override void OnDisconnect(int playerId, ConnectionKind kind)
    {
        if (kind == ConnectionKind.Main)
        {
            Clear(playerId);
        }
    }
}
