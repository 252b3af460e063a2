namespace Yorunami.Server;

/// <summary>
/// Keeps the clients of one battle in step. It never skips a turn and goes on with its holder: whoever keeps the others
/// waiting is out. What a client says out of its place is ignored.
/// </summary>
internal sealed class PvpMatch(string key, List<Participant> participants, long found)
{
    private const long LongestLoading = 30_000, LongestTurn = 20_000;

    // Who misses more of the battle can't catch up with it.
    private const long LongestSilence = 10_000;

    // The clients end a battle after 99 seconds.
    private const long LongestBattle = 150_000;

    // Ticks come many times a second. If one is that late, the server itself stood still, and nobody could be heard.
    private const long LongestTick = 2_000;

    private readonly TurnQueue turns = new();
    private long excused;

    public string Key => key;

    public List<Participant> Participants => participants;

    public bool IsDuel => participants.Count == 2;

    /// <summary>That of the last tick; later, once it has been played out.</summary>
    public long Now { get; private set; } = found;

    public long Found { get; } = found;

    /// <summary><see cref="MatchBreaks.Lead"/> then.</summary>
    public required long Lead { get; init; }

    /// <summary>When all were ready.</summary>
    public long? Began { get; private set; }

    public Outcome? Outcome { get; private set; }

    /// <summary>All that were passed on: with the teams they tell the whole battle.</summary>
    public List<string> Commands { get; } = [];

    public bool IsRunning => participants.Exists(static each => each.IsPlaying);

    /// <summary>A seat is still playing, and will say who has won.</summary>
    public bool AwaitsVerdict => participants.Exists(static each => each is TownspersonInMatch { IsPlaying: true });

    private List<Participant> Gone => participants.FindAll(static each => each.Progress == Progress.Gone);

    private bool HasPersonPlaying => participants.Exists(static each => each is PersonInMatch { IsPlaying: true });

    public Participant? Find(int playerId) => participants.Find(each => each.Id == playerId);

    public Participant? PartnerOf(Participant who) => participants.Find(each => each != who && each.Side == who.Side);

    public void Ready(Participant who)
    {
        if (who.Progress == Progress.Loading)
        {
            who.Progress = Progress.Ready;

            // A client hears nothing while it loads.
            var gone = participants.FindAll(each => each.Progress == Progress.Left);
            gone.ForEach(each => who.Tell(PvpPushType.Escape, $"{each.Id}"));
            BeginIfAllAreReady();
        }
    }

    public void AskForTurn(Participant who)
    {
        if (Began is not null && who.Progress == Progress.Ready) turns.Ask(who, Now);
    }

    public void DropTurn(Participant who) => turns.GiveBack(who, Now);

    public void Command(Participant who, string command)
    {
        if (turns.Holder != who) return;
        Gone.ForEach(each => each.Progress = Progress.Left);

        // Its sender has carried it out, and from here on would play another battle than the rest.
        if (CommandHead.Read(command)?.MayComeFrom(who, PartnerOf(who)) != true)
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

    /// <summary>Its line has ended or it stands still, perhaps while the last blow was being shown.</summary>
    public void Lose(Participant who, bool isThrownOut = false) =>
        Retire(who, Began is null ? Progress.Left : Progress.Gone, isThrownOut);

    /// <summary>
    /// The first word of somebody who has seen the end holds. Whoever has gone since the last command had come to it as well, but
    /// for a side that may have lost just because both had gone.
    /// </summary>
    public void Decide(Outcome outcome)
    {
        Outcome ??= outcome;
        foreach (var each in Gone)
        {
            var hasLost = Outcome.For(each.Side) == Standing.Lost;
            each.Progress = hasLost && ProgressOf(each.Side) >= Progress.Gone ? Progress.Left : Progress.Finished;
        }
    }

    public void Advance(long now)
    {
        excused += now - Now > LongestTick ? now - Now : 0;
        Now = Math.Max(Now, now);
        foreach (var participant in participants)
        {
            if (participant.IsPlaying) participant.Play(this);
            if (participant.IsPlaying && HasStalled(participant)) Lose(participant, isThrownOut: true);
        }
    }

    /// <summary>Seats alone need not keep real time: they hurry to the end, unless the last person has left before it.</summary>
    public void EndIfNoPersonPlays()
    {
        if (HasPersonPlaying) return;
        while (IsRunning && participants.Exists(static each => each is PersonInMatch { Progress: not Progress.Left }))
            Advance(Now + (long)GameServer.TickInterval.TotalMilliseconds);
        participants.ForEach(Finish);
    }

    private bool HasStalled(Participant who) => Began is { } began
        ? HasPassed(LongestBattle, began)
            || (turns.Holder == who && HasPassed(LongestTurn, turns.HeldSince))
            || (who.SilentSince is { } since && HasPassed(LongestSilence, since))
        : HasPassed(who.Progress == Progress.Loading ? LongestLoading : LongestBattle, Found);

    private bool HasPassed(long time, long since) => Now - since >= time + excused;

    private void Retire(Participant who, Progress progress, bool isThrownOut)
    {
        if (!who.IsPlaying) return;

        // Who goes once the result is known has not left.
        if (Outcome is not null) progress = Progress.Finished;
        who.Progress = progress;
        if (progress != Progress.Finished)
        {
            TellOthers(who, PvpPushType.Escape, $"{who.Id}");
            if (ProgressOf(who.Side) == Progress.Left) Decide(Outcome.Of(who.Side, Standing.Lost));
        }

        turns.Free(who, Now);
        BeginIfAllAreReady();
        who.Dismiss(isThrownOut);
    }

    // That of the one who has stayed longer.
    private Progress ProgressOf(MatchSide side) => participants.Where(each => each.Side == side).Min(each => each.Progress);

    // Against a side that has left, the clients win without a battle.
    private void BeginIfAllAreReady()
    {
        if (Began is null && Outcome is null && !participants.Exists(static each => each.Progress == Progress.Loading))
        {
            Began = Now;
            TellOthers(null, PvpPushType.AllReady);
        }
    }

    private void TellOthers(Participant? sender, PvpPushType type, string content = "") =>
        participants.FindAll(each => each != sender && each.Progress == Progress.Ready).ForEach(each => each.Tell(type, content));
}
