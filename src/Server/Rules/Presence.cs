namespace Yorunami.Server;

/// <summary>
/// Knows what each player is doing, so that other players can see it. A status is one of the numbers below, which clients use
/// too. All that are lower than <see cref="Online"/> belong to live matches. It is kept in memory only.
/// </summary>
internal sealed class Presence(Town town, GameClock clock, Features features, Transactions transactions) : Feature
{
    public const int InLobby = 0, Matching = 10, Inviting = 11, InTeamMatch = 20, InDuel = 30, Online = 70, Offline = 80;

    private const long LongestPvpAbsenceMilliseconds = 10_000;

    private readonly Dictionary<int, int> statuses = [];

    private readonly Dictionary<int, long> offlineFrom = [];

    // When the present quarter of the day began, or 0 before the first tick. With each new quarter, some townspeople wake up and
    // others go to sleep.
    private long quarter;

    private List<IOccupation> Occupations => field ??= [.. features.With<IOccupation>()];

    /// <summary>What a player is doing. Townspeople who do nothing in particular are online in their hours.</summary>
    public int StatusOf(int playerId)
    {
        var unoccupied = UnoccupiedStatusOf(playerId);
        foreach (var feature in Occupations)
        {
            if (feature.StatusOf(playerId, unoccupied) is { } occupied) return occupied;
        }

        return unoccupied;
    }

    public bool IsInPvp(int playerId) => StatusOf(playerId) < Online;

    public void Set(int playerId, int status) => Change(playerId, () => statuses[playerId] = status);

    public void Clear(int playerId) => Change(playerId, () => statuses.Remove(playerId));

    public override void AddRoutes(Routes routes) =>
        routes.Add(ApiPaths.CHANGE_PLAYER_STATUS, call => Set(call.PlayerId, call.Int("status", 0, Offline)));

    public override void Describe(Player player, JsonObject playerMsg) => playerMsg["status"] = StatusOf(player.Id);

    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        offlineFrom.Remove(call.PlayerId);

        // A client that has only lost its connection goes on waiting for a partner or a rival.
        var staysInPvp = call.ResumesGame && IsInPvp(call.PlayerId);
        if (!staysInPvp) Set(call.PlayerId, Online);
    }

    public override void OnDisconnect(int playerId, ConnectionKind kind)
    {
        if (kind != ConnectionKind.Main) return;

        if (IsInPvp(playerId)) offlineFrom[playerId] = clock.Steady + LongestPvpAbsenceMilliseconds;
        else Clear(playerId);
    }

    public override void OnTick()
    {
        foreach (var (playerId, time) in offlineFrom)
        {
            if (time > clock.Steady) continue;

            // A dictionary allows this while it is enumerated.
            offlineFrom.Remove(playerId);

            // Ticks run outside transactions, but the watchers need one.
            transactions.Try(clock.Now, "Telling who has gone", () => Clear(playerId));
        }

        var present = DayQuarters.StartOf(clock.Now);
        if (present != quarter) BeginQuarter(present);
    }

    private void BeginQuarter(long next)
    {
        var changed = town.All.Where(who => who.IsAwake(quarter) != who.IsAwake(next)).ToList();
        quarter = next;
        transactions.Try(
            clock.Now, "Telling whose hours have begun or ended", () => changed.ForEach(who => TellWatchers(who.Id)));
    }

    private int UnoccupiedStatusOf(int playerId)
    {
        if (statuses.TryGetValue(playerId, out var status)) return status;

        var isAwake = town.Find(playerId)?.IsAwake(clock.Now) == true;
        return isAwake ? Online : Offline;
    }

    private void Change(int playerId, Action change)
    {
        var before = StatusOf(playerId);
        change();
        if (StatusOf(playerId) != before) TellWatchers(playerId);
    }

    private void TellWatchers(int playerId) =>
        features.With<IPresenceWatcher>().ToList().ForEach(each => each.OnPresenceChanged(playerId));
}
