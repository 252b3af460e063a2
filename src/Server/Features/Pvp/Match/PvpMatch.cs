namespace Yorunami.Server;

/// <summary>A running match, which keeps its clients in step.</summary>
internal sealed class PvpMatch(string key, List<Participant> participants, long foundAt)
{
    private const long LongestLoadingMilliseconds = 30_000, LongestTurnMilliseconds = 20_000;

    // A client that has loaded the battle waits for the others, and isn't to blame for the delay. So it has a longer limit.
    private const long LongestWaitForOthersMilliseconds = 150_000;

    // A client that is silent for longer than this has missed too much of the battle to catch up with the others.
    private const long LongestSilenceMilliseconds = 10_000;

    // The clients end a battle by themselves after 99 seconds. This limit is for a client that fails to do so.
    private const long LongestBattleMilliseconds = 150_000;

    // Ticks come many times a second. If a tick comes later than this, the server itself has stood still, and has heard no
    // client.
    private const long LongestTickMilliseconds = 2_000;

    private readonly TurnQueue turns = new();

    private long serverPauseMilliseconds;

    public string Key => key;

    public List<Participant> Participants => participants;

    public bool IsDuel => participants.Count == 2;

    /// <summary>
    /// The match's own time, in milliseconds of <see cref="GameClock.Steady"/>. It runs ahead when only townspeople play on,
    /// because the server then computes the rest of the battle at once.
    /// </summary>
    public long Now { get; private set; } = foundAt;

    public long FoundAt { get; } = foundAt;

    /// <summary>The <see cref="MatchBreaks.ClockLead"/> when the match was found.</summary>
    public required long ClockLead { get; init; }

    /// <summary>When the battle began because all clients were ready, or null before that.</summary>
    public long? BeganAt { get; private set; }

    public Outcome? Outcome { get; private set; }

    /// <summary>All commands that were passed on. Together with the teams, they describe the whole battle.</summary>
    public List<string> Commands { get; } = [];

    public bool IsRunning => participants.Exists(static each => each.IsPlaying);

    /// <summary>Whether a townsperson still takes part. The server will learn from their client who has won.</summary>
    public bool HasTownspersonPlaying => participants.Exists(static each => each is TownspersonInMatch { IsPlaying: true });

    private List<Participant> Disconnected => participants.FindAll(static each => each.Progress == Progress.Disconnected);

    private bool HasPersonPlaying => participants.Exists(static each => each is PersonInMatch { IsPlaying: true });

    // Whether a person still gets the result, because they haven't left before the end of the battle.
    private bool HasPersonForResult => participants.Exists(static each => each is PersonInMatch { Progress: not Progress.Left });

    public Participant? Find(int playerId) => participants.Find(each => each.Id == playerId);

    public Participant? PartnerOf(Participant who) => participants.Find(each => each != who && each.Side == who.Side);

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
        if (BeganAt is not null && who.Progress == Progress.Ready) turns.Ask(who, Now);
    }

    public void DropTurn(Participant who) => turns.GiveBack(who, Now);

    public void Command(Participant who, string command)
    {
        if (turns.Holder != who) return;

        // This command shows that the battle still goes on. So a client whose connection has ended by now hasn't seen the end of
        // the battle, and counts as having left.
        Disconnected.ForEach(each => each.Progress = Progress.Left);

        // The sender's client has already carried out the command. If the command isn't allowed, the other clients don't get it.
        // From then on the sender's battle would differ from theirs, so the sender is thrown out.
        var head = CommandHead.Read(command);
        if (head is null || !head.MayComeFrom(who, PartnerOf(who)))
        {
            Retire(who, Progress.Left, isThrownOut: true);
            return;
        }

        Commands.Add(command);
        TellOthers(who, PvpPushType.Command, command);
        turns.GiveBack(who, Now);
    }

    public void Finish(Participant who) => Retire(who, Progress.Finished, isThrownOut: false);

    public void Leave(Participant who) => Retire(who, Progress.Left, isThrownOut: false);

    /// <summary>Lets a client go whose connection has ended, or that hangs.</summary>
    public void LoseClient(Participant who, bool isThrownOut = false)
    {
        // Before the battle begins, the client can't have seen its end.
        var progress = BeganAt is null ? Progress.Left : Progress.Disconnected;
        Retire(who, progress, isThrownOut);
    }

    public void Decide(Outcome outcome)
    {
        Outcome ??= outcome;

        // If no loser is connected any more, they may have lost only because they left.
        var losers = participants.FindAll(each => Outcome.ResultOf(each.Side) == MatchResult.Lost);
        var haveLosersLeft = losers.TrueForAll(static loser => loser.Progress is Progress.Disconnected or Progress.Left);
        foreach (var each in Disconnected)
        {
            // No command has come since this client's connection ended. So it may have seen the end of the battle.
            var hasLeft = haveLosersLeft && losers.Contains(each);
            each.Progress = hasLeft ? Progress.Left : Progress.Finished;
        }
    }

    public void Advance(long newTime)
    {
        var passed = newTime - Now;
        if (passed > LongestTickMilliseconds) serverPauseMilliseconds += passed;
        Now = Math.Max(Now, newTime);
        foreach (var participant in participants)
        {
            if (participant.IsPlaying) participant.OnTick(this);
            if (participant.IsPlaying && HasStalled(participant)) LoseClient(participant, isThrownOut: true);
        }
    }

    /// <summary>
    /// If a person still gets the result, the townspeople first play the battle to its end, which the server computes at once.
    /// </summary>
    public void EndIfNoPersonPlays()
    {
        if (HasPersonPlaying) return;

        while (IsRunning && HasPersonForResult) Advance(Now + (long)GameServer.TickInterval.TotalMilliseconds);
        participants.ForEach(Finish);
    }

    private bool HasStalled(Participant who)
    {
        if (BeganAt is not { } began)
        {
            var longest = who.Progress == Progress.Loading ? LongestLoadingMilliseconds : LongestWaitForOthersMilliseconds;
            return HasPassed(longest, FoundAt);
        }

        var keepsTurn = turns.Holder == who && HasPassed(LongestTurnMilliseconds, turns.HeldSince);
        var isSilent = who.SilentSince is { } since && HasPassed(LongestSilenceMilliseconds, since);
        return keepsTurn || isSilent || HasPassed(LongestBattleMilliseconds, began);
    }

    private bool HasPassed(long limit, long since) => Now - since >= limit + serverPauseMilliseconds;

    private void Retire(Participant who, Progress progress, bool isThrownOut)
    {
        if (!who.IsPlaying) return;

        // Once the result is known, a client can no longer leave before the end.
        if (Outcome is not null) progress = Progress.Finished;
        who.Progress = progress;
        if (progress != Progress.Finished)
        {
            TellOthers(who, PvpPushType.Escape, $"{who.Id}");
            var hasSideLeft = ClientsOf(who.Side).TrueForAll(static client => client.Progress == Progress.Left);
            if (hasSideLeft) Decide(Outcome.Of(who.Side, MatchResult.Lost));
        }

        turns.Remove(who, Now);

        // The others may have waited only for this client to load.
        BeginIfAllAreReady();
        who.Dismiss(isThrownOut);
    }

    private List<Participant> ClientsOf(MatchSide side) => participants.FindAll(each => each.Side == side);

    private void BeginIfAllAreReady()
    {
        // If a side has left, the other side has won without a battle.
        if (BeganAt is not null || Outcome is not null) return;
        if (participants.Exists(static each => each.Progress == Progress.Loading)) return;

        BeganAt = Now;
        TellOthers(sender: null, PvpPushType.AllReady);
    }

    private void TellOthers(Participant? sender, PvpPushType type, string content = "") =>
        participants.FindAll(each => each != sender && each.Progress == Progress.Ready).ForEach(each => each.Tell(type, content));
}
