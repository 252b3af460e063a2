namespace Yorunami.Server;

/// <summary>
/// Books each participant of two against two once, as soon as their result is known. Only the report of a person whose client
/// is still there is waited for, and not for long. A seat's verdict decides; among persons only, what they report.
/// </summary>
internal sealed class MatchResults(
    PvpRecords records, ClubRemarks remarks, Fights fights, MatchBreaks breaks, Merits merits, PlayerStore players,
    Sessions sessions, Transactions transactions, GameClock clock, ILogger log) : Feature
{
    // Ten minutes after the longest match.
    private const long Keeping = 13 * 60_000;

    // A client says it at once, and again until it gives up after 14 seconds.
    private const long ReportTakes = 15_000;

    private readonly List<ResultLine> lines = [];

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

    /// <summary>The match counts for nobody.</summary>
    public void BreakOff(PvpMatch match)
    {
        match.Participants.ForEach(match.Finish);
        lines.RemoveAll(line => line.Match == match);
    }

    /// <summary>Before the next tick, which a server whose last client has gone may not live to see.</summary>
    public void BookSoon() => transactions.Afterwards(OnTick);

    public override void AddRoutes(Routes routes) => routes.Add(ApiPaths.PVP_BATTLE_END, TakeReport);

    public override void OnTick()
    {
        for (var i = lines.Count - 1; i >= 0; i--)
        {
            var line = lines[i];
            DecideByClaim(line);
            if (line is { Award: null, Standing: { } standing } && !MayStillReport(line) && !transactions.MustWait)
                BookAlone(line, standing);
            if (clock.Steady - line.Match.Found >= Keeping) lines.RemoveAt(i);
        }
    }

    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        if (call.Player.Find<PvpRecord>() is not { } record) return;
        if (!call.Has("isResumed") && RunningLineOf(call) is { } line && !Fights.IsNamedBy(call, line.Match.Key)) Forfeit(line);
        if (record.Open is { } open && LineOf(call.PlayerId, open.Key) is null) SettleForgotten(call, record, open);
        if (!record.HasForfeited || call.Has("isResumed")) return;
        record.HasForfeited = false;
        fights.Tell(call.Player, new(Price: null, MasterId: 0, IsCalledOff: false));
    }

    public override void OnDisconnect(int playerId, ConnectionKind kind)
    {
        if (kind == ConnectionKind.Main) BookSoon();
    }

    private static (string Key, Standing Claim) Read(Call call)
    {
        var (key, isWin) = Refusal.UnlessReadable(() =>
            JsonNode.Parse(call.Text("battleInfo")) is JsonObject report
            && ((string?)report["pvbId"], (int?)report["isWin"]) is ({ } match, { } won)
                ? (match, won == 1)
                : throw new Refusal(ApiInfoCode.BadRequest));
        return (key, isWin ? Standing.Won : call.Has("isDraw") ? Standing.Drawn : Standing.Lost);
    }

    // Whose line has ended reports nothing but an end that they have seen.
    private static void DecideByClaim(ResultLine line)
    {
        if (line is { Claim: { } claim, Participant: { Progress: not Progress.Left, Side: var side }, Match.AwaitsVerdict: false })
            line.Match.Decide(Outcome.Of(side, claim));
    }

    private ResultLine? LineOf(int playerId, string key) =>
        lines.Find(each => each.Match.Key == key && each.Participant.Id == playerId);

    private ResultLine? RunningLineOf(Call call) =>
        lines.Find(each => each is { Standing: null, Participant: { IsPlaying: true, Id: var id } } && id == call.PlayerId);

    // What the player was told that their match would bring holds. Else the client may have its result, or nobody has.
    private void SettleForgotten(Call call, PvpRecord record, OpenMatch open)
    {
        if (open.IsWin is { } isWin)
        {
            Close(call.Player, open.Key, isWin ? Standing.Won : Standing.Lost);
        }
        else if (!Fights.IsNamedBy(call, open.Key))
        {
            record.Open = null;
            fights.Tell(call.Player, new(Price: null, MasterId: 0));
        }
    }

    private void Forfeit(ResultLine line)
    {
        if (breaks.HaveEnded(line.Match))
        {
            BreakOff(line.Match);
            return;
        }

        BookNow(line, Standing.Left);
        transactions.Afterwards(() => line.Match.Leave(line.Participant));
    }

    // What they say is held against the verdict.
    private bool MayStillReport(ResultLine line) =>
        line is { Claim: null, Participant: PersonInMatch { Progress: not Progress.Left } person }
        && (person.IsPlaying || clock.Steady < (line.ReportDue ??= clock.Steady + ReportTakes))
        && sessions.IsConnected(person.Id);

    private void TakeReport(Call call)
    {
        var (key, claim) = Read(call);
        var line = LineOf(call.PlayerId, key);
        if (line is null && call.Player.Find<PvpRecord>()?.Open is { } open && open.Key == key)
        {
            call.Answer["pvpResult"] = Close(call.Player, key, claim).ToJson();
            return;
        }

        Refusal.Unless(line is not null && (line.Match.Began is not null || line.Standing is not null), ApiInfoCode.NoBattle);
        if (line is { Award: null, Claim: null })
        {
            merits.RecordUnionSkills(call);
            line.Claim = claim;
            transactions.IfUndone(() => line.Claim = null);

            // The word on the other connection may still be on its way.
            line.Match.Finish(line.Participant);
            line.Match.EndIfNoPersonPlays();
            DecideByClaim(line);
        }

        call.Answer["pvpResult"] = (line.Award ?? AwardNow(line, call.Player)).ToJson();
        call.Update[PvpRecords.Section] = records.Write(call.Player, []);
    }

    // While another person fights on, the verdict is still to come: the client is told what its own word would bring.
    private Award AwardNow(ResultLine line, Player player)
    {
        if (line.Standing is not { } standing)
        {
            var record = player.State<PvpRecord>();
            if (record.Open?.Key == line.Match.Key) record.Open = new(line.Match.Key, line.Claim == Standing.Won);
            return records.AwardFor(player, line.Claim!.Value);
        }

        return BookNow(line, standing);
    }

    private Award BookNow(ResultLine line, Standing standing)
    {
        transactions.IfUndone(() => line.Award = null);
        return line.Award = Book(line, standing);
    }

    // What fails, though the store takes it, would fail twenty times a second.
    private void BookAlone(ResultLine line, Standing standing)
    {
        if (!transactions.Try(clock.Now, "Booking a match", () => BookNow(line, standing)) && !transactions.MustWait)
            line.Award = Award.Nothing;
    }

    private Award Book(ResultLine line, Standing standing)
    {
        var (match, who) = (line.Match, line.Participant);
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

    private Award Close(Player player, string key, Standing standing)
    {
        // The next one may have begun already.
        var record = player.State<PvpRecord>();
        if (record.Open?.Key == key) record.Open = null;
        record.HasForfeited = standing == Standing.Left && Player.IsPerson(player.Id);
        return records.Book(player, standing);
    }
}
