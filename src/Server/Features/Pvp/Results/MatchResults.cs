namespace Yorunami.Server;

/// <summary>
/// Records the results of matches of two against two, once for each participant. If townspeople take part, the server learns who
/// has won from the clients that it runs for them. Otherwise it relies on the persons' reports.
/// <para>
/// A client shows only what the answer to its report says, and that is what has been recorded. Until the match is decided, it has
/// to report again.
/// </para>
/// </summary>
internal sealed class MatchResults(
    PvpRecords records, MatchRemarks remarks, Fights fights, MatchBreaks breaks, Merits merits, PlayerStore players,
    Sessions sessions, Transactions transactions, GameClock clock, ILogger log) : Feature
{
    // The longest match takes three minutes. Its results are kept for ten minutes more.
    private const long KeepingMilliseconds = 13 * 60_000;

    // A client reports at once. If it gets no reply, it repeats the report and gives up after 14 seconds.
    private const long ReportWaitMilliseconds = 15_000;

    // The matches of the last minutes have a line for each participant. It first gets the client's claim, then the result, and at
    // last what was recorded.
    private readonly List<ResultLine> lines = [];

    public void Open(PvpMatch match)
    {
        if (match.IsDuel) return;

        lines.AddRange(match.Participants.Select(participant => new ResultLine(match, participant)));

        // Some matches begin outside of any transaction. So this runs in one of its own, after the present one if there is one.
        transactions.Afterwards(() => transactions.Try(clock.Now, "Opening a match", () =>
        {
            foreach (var person in match.Participants.OfType<PersonInMatch>())
                players.Get(person.Id).State<PvpRecord>().Open = new(match.Key);
        }));
    }

    /// <summary>
    /// Ends a match without a result. It only counts for players whose clients have already seen the end of the battle, and still
    /// report it.
    /// </summary>
    public void BreakOff(PvpMatch match)
    {
        match.Participants.ForEach(match.Finish);
        lines.RemoveAll(line => line.Match == match);
    }

    /// <summary>
    /// Records all results that are known, as soon as the present transaction is over. This doesn't wait for the next tick,
    /// because a server without clients may end before that tick.
    /// </summary>
    public void RecordSoon() => transactions.Afterwards(OnTick);

    public override void AddRoutes(Routes routes) => routes.Add(ApiPaths.PVP_BATTLE_END, TakeReport);

    public override void OnTick()
    {
        for (var i = lines.Count - 1; i >= 0; i--)
        {
            var line = lines[i];
            DecideByClaim(line);
            if (line is { Recorded: null, Result: { } result })
            {
                if (!line.Participant.IsPlaying) line.ReportDue ??= clock.Steady + ReportWaitMilliseconds;

                // If the store has just failed to write, as on a full disk, the result waits until the store is tried again.
                if (!MayStillReport(line) && !transactions.MustWait) RecordInOwnTransaction(line, result);
            }

            if (clock.Steady - line.Match.FoundAt >= KeepingMilliseconds) lines.Remove(line);
        }
    }

    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        if (call.Player.Find<PvpRecord>() is not { } record) return;

        // After a lost connection, a client is resumed and goes on with its match. Any other client was started anew, and names
        // the match only if it still has to report the result.
        var running = call.ResumesGame ? null : RunningLineOf(call);
        var hasLeftMatch = running is not null && !Fights.IsNamedBy(call, running.Match.Key);
        if (hasLeftMatch) Forfeit(running!);

        // A match that is open in the player's record but has no line was broken off, or the server has broken down since it
        // began. If the client has no result either, the match counts as never fought.
        var open = record.Open;
        var hasNoResult = open is not null && LineOf(call.PlayerId, open.Key) is null && !Fights.IsNamedBy(call, open.Key);
        if (hasNoResult)
        {
            record.Open = null;
            fights.Tell(call.Player, EndedMatch(isCalledOff: true));
        }

        if (!record.HasForfeited || call.ResumesGame) return;

        record.HasForfeited = false;
        fights.Tell(call.Player, EndedMatch(isCalledOff: false));
    }

    public override void OnDisconnect(int playerId, ConnectionKind kind)
    {
        if (kind == ConnectionKind.Main) RecordSoon();
    }

    // A match costs nothing, so there is no price to give back.
    private static EndedFight EndedMatch(bool isCalledOff) => new(Price: null, IsCalledOff: isCalledOff);

    private static (string Key, MatchResult Claim) Read(Call call)
    {
        var (key, isWin) = Refusal.UnlessReadable(() =>
        {
            var report = JsonNode.Parse(call.Text("battleInfo")) as JsonObject;
            return ((string?)report?["pvbId"], (int?)report?["isWin"]);
        });
        if (key is null || isWin is null) throw new Refusal(ApiInfoCode.BadRequest);
        if (isWin == 1) return (key, MatchResult.Won);

        return (key, call.Has("isDraw") ? MatchResult.Drawn : MatchResult.Lost);
    }

    private static void DecideByClaim(ResultLine line)
    {
        if (line.Claim is not { } claim) return;
        if (line.Match.Outcome is not null || line.Match.HasTownspersonPlaying) return;

        // A person who has left before the end of the battle can't know the result.
        if (line.Participant.Progress == Progress.Left) return;

        // If the connection broke during the last blow, the others may never have heard of that blow, and fight on.
        if (line.Participant.Progress == Progress.Disconnected && line.Match.IsRunning) return;

        line.Match.Decide(Outcome.Of(line.Participant.Side, claim));
    }

    private ResultLine? LineOf(int playerId, string key) =>
        lines.Find(each => each.Match.Key == key && each.Participant.Id == playerId);

    private ResultLine? RunningLineOf(Call call) => lines.Find(
        each => each.Participant.Id == call.PlayerId && each.Participant.IsPlaying && each.Result is null);

    private void Forfeit(ResultLine line)
    {
        if (breaks.MustEnd(line.Match))
        {
            BreakOff(line.Match);
            return;
        }

        RecordNow(line, MatchResult.Left);
        transactions.Afterwards(() => line.Match.Leave(line.Participant));
    }

    // Whether a person's report may still come. As long as it may, their result isn't recorded, because the report can change it
    // (see ResultLine.Result).
    private bool MayStillReport(ResultLine line)
    {
        if (line.Claim is not null || line.Participant.Progress == Progress.Left) return false;
        if (line.Participant is not PersonInMatch person || !sessions.IsConnected(person.Id)) return false;

        return person.IsPlaying || clock.Steady < line.ReportDue;
    }

    private void TakeReport(Call call)
    {
        var (key, claim) = Read(call);
        var line = LineOf(call.PlayerId, key);

        // If only the player's record knows the match, it was broken off, or the server has broken down since the match began.
        // Then nothing can contradict the report, and it counts.
        if (line is null && call.Player.Find<PvpRecord>()?.Open?.Key == key)
        {
            call.Answer["pvpResult"] = CloseMatch(call.Player, key, claim).ToJson();
            return;
        }

        // Before the battle begins there is nothing to report, unless the match is over because somebody has left it.
        Refusal.Unless(line is not null && (line.Match.BeganAt is not null || line.Result is not null), ApiInfoCode.NoBattle);
        if (line is { Recorded: null, Claim: null })
        {
            merits.RecordUnionSkills(call);
            line.Claim = claim;
            transactions.IfUndone(() => line.Claim = null);

            // The client also sends PVP_BATTLE_FINISH on its PVP connection, but that request may still be on its way.
            line.Match.Finish(line.Participant);
            line.Match.EndIfNoPersonPlays();
            DecideByClaim(line);
        }

        if (line is { Recorded: null, Result: { } result }) RecordNow(line, result);
        switch (line.Recorded)
        {
            case null:
                call.AnswerWith(ApiInfoCode.MatchUndecided);
                return;
            case { Result: MatchResult.Left }:
                call.AnswerWith(ApiInfoCode.MatchForfeited);
                break;
            default:
                call.Answer["pvpResult"] = line.Recorded.ToJson();
                break;
        }

        // The result screen shows the player's counts, so they are sent even if this report hasn't changed them.
        call.Update[PvpRecords.Section] = records.Write(call.Player, into: []);
    }

    // If the present transaction fails, nothing is recorded, and the line waits for the next attempt.
    private void RecordNow(ResultLine line, MatchResult result)
    {
        transactions.IfUndone(() => line.Recorded = null);
        if (line.IsContradicted) LogContradiction(line);
        LetTownspersonWrite(line, result);
        line.Recorded = CloseMatch(players.Get(line.Participant.Id), line.Match.Key, result);
    }

    private void RecordInOwnTransaction(ResultLine line, MatchResult result)
    {
        var isRecorded = transactions.Try(clock.Now, "Booking a match", () => RecordNow(line, result));

        // If this has failed although the store works, it would fail again at each tick. So it isn't tried again until the player
        // reports the match, or logs in anew.
        if (!isRecorded && !transactions.MustWait) lines.Remove(line);
    }

    private void LogContradiction(ResultLine line) => log.LogWarning(
        "The report of {Player} contradicts the result of match {Match}. Teams: {Teams} Commands: {Commands}",
        line.Participant.Id, line.Match.Key, line.Match.Participants.Select(each => each.Entrant.TeamJson), line.Match.Commands);

    private void LetTownspersonWrite(ResultLine line, MatchResult result)
    {
        var who = line.Participant;
        if (!who.Entrant.IsTownsperson) return;
        if (line.Match.PartnerOf(who) is not PersonInMatch partner || partner.Progress == Progress.Left) return;

        if (result == MatchResult.Left) remarks.OfHabit(Habit.Drops, who.Id, partner.Id);
        else remarks.Thank(who.Id, partner.Id);
    }

    private Award CloseMatch(Player player, string key, MatchResult result)
    {
        var record = player.State<PvpRecord>();

        // If the player's next match has begun already, that one is open, and stays so.
        if (record.Open?.Key == key) record.Open = null;
        record.HasForfeited = result == MatchResult.Left && Player.IsPerson(player.Id);
        return records.Record(player, result);
    }
}
