namespace Yorunami.Server;

/// <summary>Keeps the running matches in memory, and passes on to them what their clients say.</summary>
internal sealed class Matches(
    MatchResults results, MatchBreaks breaks, Regulars regulars, Town town, ServerSettings settings, Sessions sessions,
    Pushes pushes, Transactions transactions, GameClock clock, ILogger log) : Feature, IEngagement
{
    // One person can play with three townspeople.
    private const int MostSeatsOfAMatch = 3;

    private readonly List<PvpMatch> running = [];

    // Each match has its number in its key, so that no two keys are the same.
    private int matchesSinceStart;

    public bool Holds(int playerId) => RunningMatchOf(playerId) is not null;

    /// <summary>The status of a player who is in a match, as a number of <see cref="Presence"/>, or null for others.</summary>
    public int? StatusOf(int playerId)
    {
        var match = RunningMatchOf(playerId);
        if (match is null) return null;

        return match.IsDuel ? Presence.InDuel : Presence.InTeamMatch;
    }

    public void Release(int playerId)
    {
        var match = RunningMatchOf(playerId);
        if (match is null) return;

        // Before maintenance, or after the machine has slept for long, the match counts for nobody.
        if (breaks.MustEnd(match)) results.BreakOff(match);
        else match.LoseClient(match.Find(playerId)!);
        match.EndIfNoPersonPlays();

        // Results are usually recorded at the next tick. But this may have been the last client, and a server without clients
        // ends before that tick.
        results.RecordSoon();
    }

    /// <summary>
    /// Returns whether there are free seats for so many townspeople. If there aren't, the missing seats begin to load.
    /// </summary>
    public bool PrepareSeats(int townspeople) => townspeople == 0 || settings.Seats?.Prepare(townspeople) == true;

    /// <summary>To be called as soon as somebody is on the way to a match, because it takes time to load seats.</summary>
    public void PrepareSeatsInAdvance()
    {
        if (town.All.Count > 0) PrepareSeats(MostSeatsOfAMatch);
    }

    /// <summary>There must be seats for the townspeople among the participants.</summary>
    public void Start(List<Entrant> first, List<Entrant> second, Difficulty difficulty)
    {
        List<Participant> participants =
        [
            .. first.Select(entrant => ParticipantFor(entrant, MatchSide.First, first, second, difficulty)),
            .. second.Select(entrant => ParticipantFor(entrant, MatchSide.Second, second, first, difficulty)),
        ];
        matchesSinceStart++;
        var match = new PvpMatch($"{clock.Now}-{matchesSinceStart}", participants, clock.Steady) { ClockLead = breaks.ClockLead };
        running.Add(match);
        regulars.RememberMatch([.. participants.Select(each => each.Id)]);
        results.Open(match);
        pushes.Send(first.Select(entrant => entrant.Id), PvpPushes.Found(match, second));
        pushes.Send(second.Select(entrant => entrant.Id), PvpPushes.Found(match, first));
    }

    public override void AddRoutes(Routes routes)
    {
        Add(ApiPaths.PVP_READY, (match, who) => match.Ready(who));
        Add(ApiPaths.PVP_BATTLE_ADD_BATTLE_QUEUE, (match, who) => match.AskForTurn(who));
        Add(ApiPaths.PVP_SEND_DEATH_STATUS, (match, who) => match.DropTurn(who));
        Add(ApiPaths.PVP_BATTLE_FINISH, (match, who) => match.Finish(who));
        routes.AddMarked(ApiPaths.PVP_BATTLE_COMMAND, "senderId", call =>
        {
            var command = call.Text("battleInstruct");
            Hear(call, (match, who) => match.Command(who, command));
        });

        // If a player leaves while the battle loads, their partner's client also sends PVP_READY for them. AddMarked refuses that
        // request, because the "playerId" in it isn't the sender's. It isn't needed: no match waits for a player who has left.
        void Add(string path, Action<PvpMatch, Participant> message) =>
            routes.AddMarked(path, "playerId", call => Hear(call, message));
    }

    public override void OnTick()
    {
        for (var i = running.Count - 1; i >= 0; i--)
        {
            running[i].Advance(clock.Steady);
            running[i].EndIfNoPersonPlays();
            if (!running[i].IsRunning) running.RemoveAt(i);
        }
    }

    private PvpMatch? RunningMatchOf(int playerId) => running.Find(match => match.Find(playerId) is { IsPlaying: true });

    private void Hear(Call call, Action<PvpMatch, Participant> message)
    {
        var key = call.Text("redisKey");
        if (RunningMatchOf(call.PlayerId) is { } match && match.Key == key)
            transactions.Afterwards(() => message(match, match.Find(call.PlayerId)!));
    }

    private Participant ParticipantFor(
        Entrant entrant, MatchSide side, List<Entrant> own, List<Entrant> rivals, Difficulty difficulty)
    {
        if (town.Find(entrant.Id) is not { } who) return new PersonInMatch(entrant, side, pushes, sessions);

        var partner = own.Find(each => each != entrant);
        var seed = regulars.Chance.Next();
        var briefing = new SeatBriefing(entrant.TeamJson, partner?.TeamJson, rivals.ConvertAll(rival => rival.TeamJson), seed);
        return new TownspersonInMatch(entrant, side, briefing, settings.Seats!, log)
        {
            HesitationMilliseconds = difficulty.Hesitation,
            LeavesBattle = who.Habit == Habit.Drops,
        };
    }
}
