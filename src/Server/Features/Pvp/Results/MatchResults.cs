namespace Yorunami.Server;

/// <summary>
/// Records the results of matches of two against two, once for each participant. If townspeople take part, the server's own
/// clients decide who has won, and otherwise the persons' reports do. A result is recorded as soon as it is known, but first
/// waits a few seconds for the report of a person who is still connected.
/// </summary>
internal sealed class MatchResults(
    PvpRecords records, ClubRemarks remarks, Fights fights, MatchBreaks breaks, Merits merits, PlayerStore players,
    Sessions sessions, Transactions transactions, GameClock clock, ILogger log) : Feature
{
    // For how many milliseconds results are kept: ten minutes more than the longest match takes.
    private const long Keeping = 13 * 60_000;

    // In milliseconds. A client reports at once, and repeats that until it gives up after 14 seconds.
    private const long ReportTakes = 15_000;

    // The results of the running and the latest matches, one for each participant.
    private readonly List<ResultLine> lines = [];

    /// <summary>Begins to wait for the results of a match.</summary>
    public void Await(PvpMatch match)
    {
        if (match.IsDuel) return;

        lines.AddRange(match.Participants.Select(participant => new ResultLine(match, participant)));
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
    /// Records all results that are known, but only when the present transaction is over. This doesn't wait for the next tick,
    /// which may never come, because a server without clients ends.
    /// </summary>
    public void BookSoon() => transactions.Afterwards(OnTick);

    public override void AddRoutes(Routes routes) => routes.Add(ApiPaths.PVP_BATTLE_END, TakeReport);

    public override void OnTick()
    {
        for (var i = lines.Count - 1; i >= 0; i--)
        {
            var line = lines[i];
            DecideByClaim(line);
            if (line is { Award: null, Standing: { } standing })
            {
                // A client has some time for its report from the moment at which it has stopped playing.
                if (!line.Participant.IsPlaying) line.ReportDue ??= clock.Steady + ReportTakes;

                // After the store has failed to write, as on a full disk, the result waits until the store is tried again.
                if (!MayStillReport(line) && !transactions.MustWait) BookAlone(line, standing);
            }

            if (clock.Steady - line.Match.Found >= Keeping) lines.RemoveAt(i);
        }
    }

    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        if (call.Player.Find<PvpRecord>() is not { } record) return;

        // A client that was started anew, and doesn't name the player's running match, has given it up.
        var isResumed = call.Has("isResumed");
        var running = isResumed ? null : RunningLineOf(call);
        if (running is not null && !Fights.IsNamedBy(call, running.Match.Key)) Forfeit(running);

        // If only the player's record still has the match, it was broken off, or the server has broken down since it began.
        if (record.Open is { } open && LineOf(call.PlayerId, open.Key) is null) SettleForgotten(call, record, open);

        if (!record.HasForfeited || isResumed) return;

        record.HasForfeited = false;
        fights.Tell(call.Player, new(Price: null, MasterId: 0, IsCalledOff: false));
    }

    public override void OnDisconnect(int playerId, ConnectionKind kind)
    {
        if (kind == ConnectionKind.Main) BookSoon();
    }

    // The match that a client reports, and how it says that the match has ended.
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

    // Decides an open match by a person's report, unless a townsperson's client will say who has won. The report also counts if
    // the person's connection has ended since, because clients only report an end that they have seen.
    private static void DecideByClaim(ResultLine line)
    {
        if (line.Match is not { Outcome: null, AwaitsVerdict: false }) return;
        if (line.Claim is not { } claim || line.Participant.Progress == Progress.Left) return;

        line.Match.Decide(Outcome.Of(line.Participant.Side, claim));
    }

    private ResultLine? LineOf(int playerId, string key) =>
        lines.Find(each => each.Match.Key == key && each.Participant.Id == playerId);

    // The caller's result in a match in which they still take part, or null.
    private ResultLine? RunningLineOf(Call call) => lines.Find(
        each => each.Participant.Id == call.PlayerId && each.Participant.IsPlaying && each.Standing is null);

    private void SettleForgotten(Call call, PvpRecord record, OpenMatch open)
    {
        if (open.IsWin is { } isWin)
        {
            // The player has reported a result and was told what it brings. That holds.
            Close(call.Player, open.Key, isWin ? Standing.Won : Standing.Lost);
        }
        else if (!Fights.IsNamedBy(call, open.Key))
        {
            // The client doesn't have a result either, so the match is called off.
            record.Open = null;
            fights.Tell(call.Player, new(Price: null, MasterId: 0));
        }
    }

    private void Forfeit(ResultLine line)
    {
        if (breaks.MustEnd(line.Match))
        {
            BreakOff(line.Match);
            return;
        }

        BookNow(line, Standing.Left);
        transactions.Afterwards(() => line.Match.Leave(line.Participant));
    }

    // Whether a person's client may still report how the match has ended. The report is then compared with the result.
    private bool MayStillReport(ResultLine line)
    {
        if (line is not { Claim: null, Participant: PersonInMatch { Progress: not Progress.Left } person }) return false;

        return (person.IsPlaying || clock.Steady < line.ReportDue) && sessions.IsConnected(person.Id);
    }

    private void TakeReport(Call call)
    {
        var (key, claim) = Read(call);
        var line = LineOf(call.PlayerId, key);

        // The server has broken down since the match, and has only the player's word.
        if (line is null && call.Player.Find<PvpRecord>()?.Open?.Key == key)
        {
            call.Answer["pvpResult"] = Close(call.Player, key, claim).ToJson();
            return;
        }

        // A match that hasn't begun can only have a result because somebody has left it.
        Refusal.Unless(line is not null && (line.Match.Began is not null || line.Standing is not null), ApiInfoCode.NoBattle);
        if (line is { Award: null, Claim: null })
        {
            merits.RecordUnionSkills(call);
            line.Claim = claim;
            transactions.IfUndone(() => line.Claim = null);

            // The client also says on its PVP connection that the battle is over, but that may still be on its way.
            line.Match.Finish(line.Participant);
            line.Match.EndIfNoPersonPlays();
            DecideByClaim(line);
        }

        call.Answer["pvpResult"] = (line.Award ?? AwardNow(line, call.Player)).ToJson();

        // The result screen shows the player's counts, so they are sent even if this report hasn't changed them.
        call.Update[PvpRecords.Section] = records.Write(call.Player, into: []);
    }

    // Returns what a player gets for a match that they have reported. The result is recorded, if it is known already.
    private Award AwardNow(ResultLine line, Player player)
    {
        if (line.Standing is { } standing) return BookNow(line, standing);

        // Another person fights on, so the result isn't known yet. The player is told what they get if their report is right.
        var claim = line.Claim!.Value;

        // Should the server break down before the result is known, this report will count.
        var record = player.State<PvpRecord>();
        if (record.Open?.Key == line.Match.Key) record.Open = new(line.Match.Key, IsWin: claim == Standing.Won);
        return records.AwardFor(player, claim);
    }

    // Records a result in the present transaction. If that fails, the result still has to be recorded.
    private Award BookNow(ResultLine line, Standing standing)
    {
        transactions.IfUndone(() => line.Award = null);
        var award = Book(line, standing);
        line.Award = award;
        return award;
    }

    // Records a result in a transaction of its own.
    private void BookAlone(ResultLine line, Standing standing)
    {
        var isBooked = transactions.Try(clock.Now, "Booking a match", () => BookNow(line, standing));

        // If this has failed although the store can be written to, it would fail again at each tick. So the player gets nothing.
        if (!isBooked && !transactions.MustWait) line.Award = Award.Nothing;
    }

    // Records a result in the player's document. A townsperson then writes to the person with whom they have fought.
    private Award Book(ResultLine line, Standing standing)
    {
        var match = line.Match;
        var who = line.Participant;
        if (line.IsContradicted)
        {
            log.LogWarning(
                "The report of {Player} contradicts the result of match {Match}. Teams: {Teams} Commands: {Commands}",
                who.Id, match.Key, match.Participants.Select(each => each.Entrant.Text), match.Commands);
        }

        if (who.Entrant.IsTownsperson && match.PartnerOf(who) is PersonInMatch { Progress: not Progress.Left } person)
        {
            if (standing == Standing.Left) remarks.OfHabit(Habit.Drops, who.Id, person.Id);
            else remarks.Thank(who.Id, person.Id);
        }

        return Close(players.Get(who.Id), match.Key, standing);
    }

    // Records the result of a match that the player's document has as open.
    private Award Close(Player player, string key, Standing standing)
    {
        // The player's next match may have begun already.
        var record = player.State<PvpRecord>();
        if (record.Open?.Key == key) record.Open = null;
        record.HasForfeited = standing == Standing.Left && Player.IsPerson(player.Id);
        return records.Book(player, standing);
    }
}
