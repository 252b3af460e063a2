namespace Yorunami.Server;

/// <summary>What each player is doing, as the client numbers it. It is kept in memory only.</summary>
internal sealed class Presence(Town town, GameClock clock, Features features, Transactions transactions) : Feature
{
    public const int InLobby = 0, Matching = 10, Inviting = 11, InTeamMatch = 20, InDuel = 30, Online = 70, Offline = 80;

    private const long LongestAbsence = 10_000;

    private readonly Dictionary<int, int> statuses = [];

    // Their main line has ended while they waited for somebody, and may be back in a moment.
    private readonly Dictionary<int, long> leaving = [];

    // The start of the quarter of the day by which the townspeople's hours were last told.
    private long quarter;

    private List<IOccupation> Occupations => field ??= [.. features.With<IOccupation>()];

    /// <summary>Townspeople who do nothing in particular are online in their hours.</summary>
    public int StatusOf(int playerId) =>
        Occupations.Select(each => each.StatusOf(playerId)).FirstOrDefault(status => status is not null)
        ?? statuses.GetValueOrDefault(playerId, town.Find(playerId)?.IsAwake(clock.Now) == true ? Online : Offline);

    /// <summary>Persons tell their own; this is how townspeople get one.</summary>
    public void Set(int playerId, int status) => Change(playerId, () => statuses[playerId] = status);

    /// <summary>A townsperson's hours count again.</summary>
    public void Clear(int playerId) => Change(playerId, () => statuses.Remove(playerId));

    public override void AddRoutes(Routes routes) =>
        routes.Add(ApiPaths.CHANGE_PLAYER_STATUS, call => Set(call.PlayerId, call.Int("status", 0, Offline)));

    public override void Describe(Player player, JsonObject playerMsg) => playerMsg["status"] = StatusOf(player.Id);

    /// <summary>One who only comes back on a new line still waits for whom they waited for.</summary>
    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        leaving.Remove(call.PlayerId);
        if (!call.Has("isResumed") || StatusOf(call.PlayerId) >= Online) Set(call.PlayerId, Online);
    }

    public override void OnDisconnect(int playerId, ConnectionKind kind)
    {
        if (kind == ConnectionKind.Main && StatusOf(playerId) < Online) leaving[playerId] = clock.Steady + LongestAbsence;
        else if (kind == ConnectionKind.Main) Clear(playerId);
    }

    public override void OnTick()
    {
        foreach (var (playerId, end) in leaving)
        {
            if (end > clock.Steady) continue;
            leaving.Remove(playerId);
            transactions.Try(clock.Now, "Telling who has gone", () => Clear(playerId));
        }

        if (DayQuarters.StartOf(clock.Now) is var now && now != quarter) TurnTo(now);
    }

    private void TurnTo(long now)
    {
        var others = town.All.Where(who => who.IsAwake(quarter) != who.IsAwake(now)).ToList();
        quarter = now;
        transactions.Try(clock.Now, "Telling whose hours have begun or ended", () => others.ForEach(who => Tell(who.Id)));
    }

    private void Change(int playerId, Action change)
    {
        var before = StatusOf(playerId);
        change();
        if (StatusOf(playerId) != before) Tell(playerId);
    }

    private void Tell(int playerId) => features.With<IPresenceWatcher>().ToList().ForEach(each => each.OnStatus(playerId));
}
