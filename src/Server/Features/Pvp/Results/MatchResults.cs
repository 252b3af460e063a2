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
    PvpRecords records, ClubRemarks remarks, Fights fights, MatchBreaks breaks, Merits merits, PlayerStore players,
    Sessions sessions, Transactions transactions, GameClock clock, ILogger log) : Feature
{
    // Results are kept for ten minutes more than the longest match takes.
    private const long KeepingMilliseconds = 13 * 60_000;

    // A client reports at once. If it gets no reply, it repeats the report and gives up after 14 seconds.
    private const long ReportWaitMilliseconds = 15_000;

    private readonly List<ResultLine> lines = [];

    public void Await(PvpMatch match)
    {
        if (match.IsDuel) return;

        lines.AddRange(match.Participants.Select(participant => new ResultLine(match, participant)));

        // Some matches begin outside of any transaction, so this has one of its own. If there is a present one, it ends first.
        transactions.Afterwards(() => transactions.Try(clock.Now, "Opening a match", () =>
        {
            foreach (var person in match.Participants.OfType<PersonInMatch>())
                players.Get(person.Id).State<PvpRecord>().Open = new(match.Key);
        }));
    }

    /// <summary>Ends a match without a result, so that it counts for nobody.</summary>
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
            if (line is { Award: null, Standing: { } standing })
            {
                if (!line.Participant.IsPlaying) line.ReportDue ??= clock.Steady + ReportWaitMilliseconds;

                // If the store has just failed to write, as on a full disk, the result waits until the store is tried again.
                if (!MayStillReport(line) && !transactions.MustWait) RecordInOwnTransaction(line, standing);
            }

            if (clock.Steady - line.Match.Found >= KeepingMilliseconds) lines.Remove(line);
        }
    }

    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        if (call.Player.Find<PvpRecord>() is not { } record) return;

        // A client that only logs in again after a lost connection is resumed, and goes on with its match. Any other client was
        // started anew. If it still has to report the result, it names the match. If it names no match, the player has left.
        var running = call.ResumesGame ? null : RunningLineOf(call);
        if (running is not null && !Fights.IsNamedBy(call, running.Match.Key)) Forfeit(running);

        // A match may be open in the player's record and missing in memory. Then it was broken off, or the server has broken down
        // since the match began.
        if (record.Open is { } open && LineOf(call.PlayerId, open.Key) is null && !Fights.IsNamedBy(call, open.Key))
        {
            // The client has no result either. So the match counts as never fought, and the player is told so.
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

    private static (string Key, Standing Claim) Read(Call call)
    {
        var (key, isWin) = Refusal.UnlessReadable(() =>
        {
            var report = JsonNode.Parse(call.Text("battleInfo")) as JsonObject;
            return ((string?)report?["pvbId"], (int?)report?["isWin"]);
        });
        if (key is null || isWin is null) throw new Refusal(ApiInfoCode.BadRequest);
        if (isWin == 1) return (key, Standing.Won);

        return (key, call.Has("isDraw") ? Standing.Drawn : Standing.Lost);
    }

    private static void DecideByClaim(ResultLine line)
    {
        if (line.Claim is not { } claim) return;
        if (line.Match.Outcome is not null || line.Match.AwaitsVerdict) return;

        // A person who has left before the end of the battle can't know the result.
        if (line.Participant.Progress == Progress.Left) return;

        // If the connection broke during the last blow, the others may never have heard of that blow, and fight on.
        if (line.Participant.Progress == Progress.Disconnected && line.Match.IsRunning) return;

        line.Match.Decide(Outcome.Of(line.Participant.Side, claim));
    }

    private ResultLine? LineOf(int playerId, string key) =>
        lines.Find(each => each.Match.Key == key && each.Participant.Id == playerId);

    private ResultLine? RunningLineOf(Call call) => lines.Find(
        each => each.Participant.Id == call.PlayerId && each.Participant.IsPlaying && each.Standing is null);

    private void Forfeit(ResultLine line)
    {
        if (breaks.MustEnd(line.Match))
        {
            BreakOff(line.Match);
            return;
        }

        RecordNow(line, Standing.Left);
        transactions.Afterwards(() => line.Match.Leave(line.Participant));
    }

    // Whether a person's report may still come. As long as it may, their result isn't recorded, because a report that contradicts
    // the result makes the match count as drawn for this person.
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
        // Then the report counts.
        if (line is null && call.Player.Find<PvpRecord>()?.Open?.Key == key)
        {
            call.Answer["pvpResult"] = CloseMatch(call.Player, key, claim).ToJson();
            return;
        }

        // Before the battle begins there is nothing to report, unless the match is over because somebody has left it.
        Refusal.Unless(line is not null && (line.Match.Began is not null || line.Standing is not null), ApiInfoCode.NoBattle);
        if (line is { Award: null, Claim: null })
        {
            merits.RecordUnionSkills(call);
            line.Claim = claim;
            transactions.IfUndone(() => line.Claim = null);

            // The client also sends PVP_BATTLE_FINISH on its PVP connection, but that request may still be on its way.
            line.Match.Finish(line.Participant);
            line.Match.EndIfNoPersonPlays();
            DecideByClaim(line);
        }

        if (line is { Award: null, Standing: { } standing }) RecordNow(line, standing);
        switch (line.Award)
        {
            case null:
                call.AnswerWith(ApiInfoCode.MatchUndecided);
                return;
            case { Standing: Standing.Left }:
                call.AnswerWith(ApiInfoCode.MatchForfeited);
                break;
            default:
                call.Answer["pvpResult"] = line.Award.ToJson();
                break;
        }

        // The result screen shows the player's counts, so they are sent even if this report hasn't changed them.
        call.Update[PvpRecords.Section] = records.Write(call.Player, into: []);
    }

    // If the present transaction fails, the line has no award again, and is recorded later.
    private void RecordNow(ResultLine line, Standing standing)
    {
        transactions.IfUndone(() => line.Award = null);
        if (line.IsContradicted) LogContradiction(line);
        LetTownspersonWrite(line, standing);
        line.Award = CloseMatch(players.Get(line.Participant.Id), line.Match.Key, standing);
    }

    private void RecordInOwnTransaction(ResultLine line, Standing standing)
    {
        var isRecorded = transactions.Try(clock.Now, "Booking a match", () => RecordNow(line, standing));

        // If this has failed although the store works, it would fail again at each tick. So it isn't tried again until the player
        // reports the match, or logs in anew.
        if (!isRecorded && !transactions.MustWait) lines.Remove(line);
    }

    private void LogContradiction(ResultLine line) => log.LogWarning(
        "The report of {Player} contradicts the result of match {Match}. Teams: {Teams} Commands: {Commands}",
        line.Participant.Id, line.Match.Key, line.Match.Participants.Select(each => each.Entrant.Text), line.Match.Commands);

    private void LetTownspersonWrite(ResultLine line, Standing standing)
    {
        var who = line.Participant;
        if (!who.Entrant.IsTownsperson) return;
        if (line.Match.PartnerOf(who) is not PersonInMatch partner || partner.Progress == Progress.Left) return;

        if (standing == Standing.Left) remarks.OfHabit(Habit.Drops, who.Id, partner.Id);
        else remarks.Thank(who.Id, partner.Id);
    }

    private Award CloseMatch(Player player, string key, Standing standing)
    {
        var record = player.State<PvpRecord>();

        // If the player's next match has begun already, that one is open, and stays so.
        if (record.Open?.Key == key) record.Open = null;
        record.HasForfeited = standing == Standing.Left && Player.IsPerson(player.Id);
        return records.Record(player, standing);
    }
}
