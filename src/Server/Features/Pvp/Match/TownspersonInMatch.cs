namespace Yorunami.Server;

/// <summary>Carries the words between a match and a seat, as a connection would.</summary>
internal sealed class TownspersonInMatch(Entrant entrant, MatchSide side, SeatOrder order, ISeatSource seats, ILogger log)
    : Participant(entrant, side)
{
    private const long DropsAfter = 20_000;

    private readonly IBattleSeat seat = seats.Take();
    private readonly Queue<long> wishes = new();
    private List<(PvpPushType, string)> unread = [], read = [];
    private long? played;

    /// <inheritdoc cref="Difficulty.Hesitation"/>
    public required long Hesitation { get; init; }

    /// <summary>It has the habit of being gone in the middle of a match.</summary>
    public required bool Drops { get; init; }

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

    public override void Play(PvpMatch match)
    {
        try
        {
            if (Drops && match.Now - match.Began >= DropsAfter) match.Leave(this);
            else if (match.Now != played) Step(match);
        }
        catch (Exception e)
        {
            log.LogError(e, "The seat of {Player} in match {Match} failed", Id, match.Key);
            match.Leave(this);
        }
    }

    private static Standing VerdictOf(SeatWord word) => word.Kind switch
    {
        SeatWordKind.Won => Standing.Won,
        SeatWordKind.Tied => Standing.Drawn,
        _ => Standing.Lost,
    };

    private void Step(PvpMatch match)
    {
        if (played is null) seat.Join(order);
        (read, unread) = (unread, read);
        unread.Clear();
        var words = seat.Step(read, (match.Now - played ?? 1) / 1000.0);
        played = match.Now;
        for (var i = 0; i < words.Count && IsPlaying; i++) PassOn(words[i], match);
        for (; wishes.TryPeek(out var due) && due <= match.Now; wishes.Dequeue()) match.AskForTurn(this);
    }

    private void PassOn(SeatWord word, PvpMatch match)
    {
        switch (word.Kind)
        {
            case SeatWordKind.Ready:
                match.Ready(this);
                break;
            case SeatWordKind.Turn:
                wishes.Enqueue(match.Now + Hesitation);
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
                match.Decide(Outcome.Of(Side, VerdictOf(word)));
                match.Finish(this);
                break;
        }
    }
}
