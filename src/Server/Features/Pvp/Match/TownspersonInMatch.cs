namespace Yorunami.Server;

/// <summary>
/// A townsperson's client in a match, which the server runs itself: a seat. Messages go between match and seat as
/// they would over a connection.
/// </summary>
internal sealed class TownspersonInMatch(Entrant entrant, MatchSide side, SeatBriefing briefing, ISeatSource seats, ILogger log)
    : Participant(entrant, side)
{
    private const long LeavesAfterMilliseconds = 20_000;

    private readonly IBattleSeat seat = seats.Take();

    private readonly Queue<long> turnRequestsDue = new();

    // Messages for the seat. The two lists change places at each step, so that none has to be made.
    private List<(PvpPushType, string)> unread = [], read = [];

    private long? lastStepAt;

    public required long HesitationMilliseconds { get; init; }

    public required bool LeavesBattle { get; init; }

    public override void Tell(PvpPushType type, string content = "") => unread.Add((type, content));

    public override void Dismiss(bool isThrownOut)
    {
        try
        {
            seat.Leave();
        }
        catch (Exception e)
        {
            log.LogError(e, "The seat of {Player} failed to leave", Id);
        }

        seats.GiveBack(seat);
    }

    public override void OnTick(PvpMatch match)
    {
        try
        {
            var hasFoughtLong = match.BeganAt is { } began && match.Now - began >= LeavesAfterMilliseconds;
            var hasTimePassed = match.Now != lastStepAt;
            if (LeavesBattle && hasFoughtLong) match.Leave(this);
            else if (hasTimePassed) Step(match);
        }
        catch (Exception e)
        {
            log.LogError(e, "The seat of {Player} in match {Match} failed", Id, match.Key);
            match.Leave(this);
        }
    }

    private static MatchResult ResultOf(SeatWord word) => word.Kind switch
    {
        SeatWordKind.Won => MatchResult.Won,
        SeatWordKind.Drawn => MatchResult.Drawn,
        _ => MatchResult.Lost,
    };

    private void Step(PvpMatch match)
    {
        if (lastStepAt is null) seat.Join(briefing);
        (read, unread) = (unread, read);
        unread.Clear();

        // The first step has no earlier one to count from. It only lets the seat begin to load.
        var milliseconds = lastStepAt is null ? 1 : match.Now - lastStepAt.Value;
        var words = seat.Step(read, milliseconds / 1000.0);
        lastStepAt = match.Now;
        for (var i = 0; i < words.Count && IsPlaying; i++) PassOn(words[i], match);
        while (turnRequestsDue.TryPeek(out var due) && due <= match.Now)
        {
            match.AskForTurn(this);
            turnRequestsDue.Dequeue();
        }
    }

    private void PassOn(SeatWord word, PvpMatch match)
    {
        switch (word.Kind)
        {
            case SeatWordKind.Ready:
                match.Ready(this);
                break;
            case SeatWordKind.Turn:
                turnRequestsDue.Enqueue(match.Now + HesitationMilliseconds);
                break;
            case SeatWordKind.Drop:
                match.DropTurn(this);
                break;
            case SeatWordKind.Command:
                match.Command(this, word.Text);
                break;
            case SeatWordKind.Error:
                log.LogError("The seat of {Player} in match {Match}: {Error}", Id, match.Key, word.Text);
                break;
            default:
                match.Decide(Outcome.Of(Side, ResultOf(word)));
                match.Finish(this);
                break;
        }
    }
}
