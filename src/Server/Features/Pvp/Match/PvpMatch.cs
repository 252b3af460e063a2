namespace Yorunami.Server;

/// <summary>
/// A running match, which keeps its clients in step. A client that doesn't use its turn in time is thrown out of the match.
/// What a client sends out of its turn is ignored.
/// </summary>
internal sealed class PvpMatch(string key, List<Participant> participants, long found)
{
    // All limits are milliseconds.
    private const long LongestLoading = 30_000, LongestTurn = 20_000;

    // A client that misses more of the battle can't catch up with it.
    private const long LongestSilence = 10_000;

    // The clients end a battle by themselves after 99 seconds. This limit is for a client that fails to.
    private const long LongestBattle = 150_000;

    // Ticks come many times a second. If one is that late, the server itself stood still, and nobody could be heard.
    private const long LongestTick = 2_000;

    private readonly TurnQueue turns = new();

    // For how many milliseconds the server itself has stood still during the match. All limits are longer by that.
    private long excused;

    public string Key => key;

    public List<Participant> Participants => participants;

    public bool IsDuel => participants.Count == 2;

    /// <summary>
    /// The match's own time, in milliseconds of <see cref="GameClock.Steady"/>. It runs ahead when only townspeople play on,
    /// because the server then computes the rest of the battle at once.
    /// </summary>
    public long Now { get; private set; } = found;

    /// <summary>When the participants were brought together.</summary>
    public long Found { get; } = found;

    /// <summary>
    /// By how many milliseconds the date was ahead of the steady clock when the participants were brought together. If this has
    /// grown since, the machine has slept. See <see cref="MatchBreaks.Lead"/>.
    /// </summary>
    public required long Lead { get; init; }

    /// <summary>When the battle began because all clients were ready, or null before that.</summary>
    public long? Began { get; private set; }

    /// <summary>The result of the match, or null while it is open.</summary>
    public Outcome? Outcome { get; private set; }

    /// <summary>All commands that were passed on. Together with the teams, they describe the whole battle.</summary>
    public List<string> Commands { get; } = [];

    /// <summary>Whether anybody still takes part.</summary>
    public bool IsRunning => participants.Exists(static each => each.IsPlaying);

    /// <summary>Whether a townsperson still takes part, whose client will tell the server who has won.</summary>
    public bool AwaitsVerdict => participants.Exists(static each => each is TownspersonInMatch { IsPlaying: true });

    private List<Participant> Gone => participants.FindAll(static each => each.Progress == Progress.Gone);

    private bool HasPersonPlaying => participants.Exists(static each => each is PersonInMatch { IsPlaying: true });

    public Participant? Find(int playerId) => participants.Find(each => each.Id == playerId);

    public Participant? PartnerOf(Participant who) => participants.Find(each => each != who && each.Side == who.Side);

    /// <summary>Notes that a client has loaded the battle, which begins once all have.</summary>
    public void Ready(Participant who)
    {
        if (who.Progress != Progress.Loading) return;

        who.Progress = Progress.Ready;

        // A client hears nothing while it loads, so it is told now who has left meanwhile.
        var left = participants.FindAll(each => each.Progress == Progress.Left);
        left.ForEach(each => who.Tell(PvpPushType.Escape, $"{each.Id}"));
        BeginIfAllAreReady();
    }

    public void AskForTurn(Participant who)
    {
        if (Began is not null && who.Progress == Progress.Ready) turns.Ask(who, Now);
    }

    public void DropTurn(Participant who) => turns.GiveBack(who, Now);

    /// <summary>Passes a command on to the other clients, if it is its sender's turn.</summary>
    public void Command(Participant who, string command)
    {
        if (turns.Holder != who) return;

        // This command shows that the battle still goes on. So whoever is already gone has left before its end.
        Gone.ForEach(each => each.Progress = Progress.Left);

        // The sender's client has already carried the command out. If the command isn't allowed, that client plays another battle
        // than the others from now on.
        if (CommandHead.Read(command)?.MayComeFrom(who, PartnerOf(who)) != true)
        {
            Retire(who, Progress.Left, isThrownOut: true);
            return;
        }

        Commands.Add(command);
        TellOthers(who, PvpPushType.Command, command);
        turns.GiveBack(who, Now);
    }

    /// <summary>Lets a client go that has seen the end of the battle.</summary>
    public void Finish(Participant who) => Retire(who, Progress.Finished, isThrownOut: false);

    /// <summary>Lets a client go that leaves before the end of the battle.</summary>
    public void Leave(Participant who) => Retire(who, Progress.Left, isThrownOut: false);

    /// <summary>
    /// Lets a client go whose connection has ended, or that hangs. The battle may have been over already, with its last blow
    /// still being shown.
    /// </summary>
    public void Lose(Participant who, bool isThrownOut = false) =>
        Retire(who, Began is null ? Progress.Left : Progress.Gone, isThrownOut);

    /// <summary>
    /// Sets the result of the match, unless it is known already. It also settles whether clients whose connection has ended count
    /// as having left before the end.
    /// </summary>
    public void Decide(Outcome outcome)
    {
        Outcome ??= outcome;

        // No command has come since these clients went, so they may have seen the end.
        foreach (var each in Gone)
        {
            // But if all clients of a side have gone, the side may have lost for that reason.
            var hasLost = Outcome.For(each.Side) == Standing.Lost;
            var hasWholeSideGone = LeastProgressOf(each.Side) is Progress.Gone or Progress.Left;
            each.Progress = hasLost && hasWholeSideGone ? Progress.Left : Progress.Finished;
        }
    }

    /// <summary>Moves the match on to a later time, and takes out clients that keep the others waiting.</summary>
    public void Advance(long now)
    {
        var passed = now - Now;
        if (passed > LongestTick) excused += passed;
        Now = Math.Max(Now, now);
        foreach (var participant in participants)
        {
            if (participant.IsPlaying) participant.Play(this);
            if (participant.IsPlaying && HasStalled(participant)) Lose(participant, isThrownOut: true);
        }
    }

    /// <summary>
    /// Ends the match if no person plays any more. The townspeople first play the battle to its end, which the server computes at
    /// once. But if all persons have left before the end, nobody needs the result, and the match just ends.
    /// </summary>
    public void EndIfNoPersonPlays()
    {
        if (HasPersonPlaying) return;

        while (IsRunning && participants.Exists(static each => each is PersonInMatch { Progress: not Progress.Left }))
            Advance(Now + (long)GameServer.TickInterval.TotalMilliseconds);
        participants.ForEach(Finish);
    }

    // Whether a client takes too long to load, over its turn, to answer, or to come to the end of the battle.
    private bool HasStalled(Participant who)
    {
        if (Began is not { } began)
        {
            // A client that has loaded only waits for the others, and isn't to blame for the delay. So it has the longest limit.
            var longest = who.Progress == Progress.Loading ? LongestLoading : LongestBattle;
            return HasPassed(longest, Found);
        }

        var keepsTurn = turns.Holder == who && HasPassed(LongestTurn, turns.HeldSince);
        var isSilent = who.SilentSince is { } since && HasPassed(LongestSilence, since);
        return keepsTurn || isSilent || HasPassed(LongestBattle, began);
    }

    private bool HasPassed(long time, long since) => Now - since >= time + excused;

    // Lets a client go, and tells the others unless it has seen the end of the battle. A side of which everybody has left loses.
    private void Retire(Participant who, Progress progress, bool isThrownOut)
    {
        if (!who.IsPlaying) return;

        // A client that goes once the result is known has not left.
        if (Outcome is not null) progress = Progress.Finished;
        who.Progress = progress;
        if (progress != Progress.Finished)
        {
            TellOthers(who, PvpPushType.Escape, $"{who.Id}");
            if (LeastProgressOf(who.Side) == Progress.Left) Decide(Outcome.Of(who.Side, Standing.Lost));
        }

        turns.Free(who, Now);

        // The others may have waited only for this client to load.
        BeginIfAllAreReady();
        who.Dismiss(isThrownOut);
    }

    // The lowest progress of a side's clients. Left is the highest value, so this is Left only if all of them have left.
    private Progress LeastProgressOf(MatchSide side) =>
        participants.Where(each => each.Side == side).Min(each => each.Progress);

    private void BeginIfAllAreReady()
    {
        // Against a side that has left, the clients win without a battle.
        if (Began is not null || Outcome is not null) return;
        if (participants.Exists(static each => each.Progress == Progress.Loading)) return;

        Began = Now;
        TellOthers(null, PvpPushType.AllReady);
    }

    private void TellOthers(Participant? sender, PvpPushType type, string content = "") =>
        participants.FindAll(each => each != sender && each.Progress == Progress.Ready).ForEach(each => each.Tell(type, content));
}
