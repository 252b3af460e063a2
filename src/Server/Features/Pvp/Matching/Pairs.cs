namespace Yorunami.Server;

/// <summary>
/// From the partner to the match: pairs that are ready meet each other, or else two townspeople; of the other camp while there
/// are any.
/// </summary>
internal sealed class Pairs(
    Matches matches, Camps camps, Regulars regulars, ClubRemarks remarks, Town town, Presence presence, Pushes pushes,
    Transactions transactions, GameClock clock) : Feature, IEngagement
{
    // A client declares itself ready after 30 seconds.
    private const long LongestChoice = 45_000;
    private const long LeaverStays = 5_000;

    private readonly List<Pair> pairs = [];

    public bool Holds(int playerId) => pairs.Exists(pair => pair.Has(playerId));

    public void Release(int playerId)
    {
        if (pairs.Find(pair => pair.Has(playerId)) is { } pair) Dissolve(pair, by: playerId);
    }

    /// <param name="news">The push that brings each the other's team.</param>
    public void Form(Entrant first, Entrant second, PvpPushType news)
    {
        var pair = new Pair(first, second, camps.OfPair(first.Id, second.Id), clock.Steady);
        pair.Choosing.RemoveWhere(id => town.Find(id) is { Habit: not Habit.Leaves });
        pairs.Add(pair);
        pushes.Send(first.Id, PvpPushes.Of(news, second.Text));
        pushes.Send(second.Id, PvpPushes.Of(news, first.Text));
        matches.PrepareSeats();
    }

    public override void AddRoutes(Routes routes) => routes.AddMarked(ApiPaths.PVP_FIND_TEAM_MEMBER_FREE, "playerIdOne", call =>
    {
        var partnerId = call.Int("playerIdTwo");
        transactions.Afterwards(() => DeclareReady(call.PlayerId, partnerId));
    });

    public override void OnTick()
    {
        // Meeting takes two pairs off the list.
        for (var i = pairs.Count - 1; i >= 0; i = Math.Min(i, pairs.Count) - 1) Follow(pairs[i]);
    }

    private void DeclareReady(int playerId, int partnerId)
    {
        if (pairs.Find(each => each.Has(playerId) && each.Has(partnerId)) is not { } pair)
        {
            // Nobody may be left waiting for rivals who will never come.
            if (!matches.Holds(playerId)) pushes.Send(playerId, PvpPushes.Of(PvpPushType.PairDissolved));
        }
        else if (pair.Choosing.Remove(playerId) && pair.Choosing.Count == 0)
        {
            pair.ReadySince = clock.Steady;
        }
    }

    private void Follow(Pair pair)
    {
        if (pair.Members.Find(member => HasWalkedOff(pair, member)) is { } gone)
        {
            Dissolve(pair, by: gone.Id);
            remarks.OfHabit(Habit.Leaves, gone.Id, pair.Members.Find(member => member != gone)!.Id);
        }
        else if (pair.ReadySince is { } since)
        {
            FindRivals(pair, since);
        }
        else if (clock.Steady - pair.Formed >= LongestChoice)
        {
            // Their clients stand still, and are to hear of it. The end of their lines dissolves the pair.
            pair.Choosing.ToList().ForEach(id => pushes.Close(id, ConnectionKind.Pvp));
            if (pairs.Contains(pair)) Dissolve(pair, by: null);
        }
    }

    // A client that closes the lobby keeps its PVP connection.
    private bool HasWalkedOff(Pair pair, Entrant member) => member.IsTownsperson
        ? pair.Choosing.Contains(member.Id) && clock.Steady - pair.Formed >= LeaverStays
        : presence.StatusOf(member.Id) >= Presence.Online;

    private void FindRivals(Pair pair, long since)
    {
        var ready = pairs.FindAll(other => other != pair && other.ReadySince is not null);
        if (ready.MinBy(other => !other.Camp.GoesWith(pair.Camp.Opposite())) is { } rivals)
        {
            if (matches.HasSeatsFor(pair.Townspeople + rivals.Townspeople))
            {
                pairs.RemoveAll(each => each == pair || each == rivals);
                matches.Start(rivals.Members, pair.Members, Difficulty.Normal);
            }
        }
        else if (regulars.IsTimeToStepIn(since, id => !pair.Has(id))
            && matches.HasSeatsFor(pair.Townspeople + pair.Members.Count)
            && regulars.StandIns(pair.Members, pair.Camp.Opposite()) is { } standIns)
        {
            StepIn(pair, standIns);
        }
    }

    private void StepIn(Pair pair, List<Townsperson> standIns)
    {
        var rivals = standIns.Zip(pair.Members, (who, member) => regulars.Enter(who, member.UnitIds.Count, pair.Camp.Opposite()));
        if (transactions.Try(clock.Now, "Stepping in", () => matches.Start(pair.Members, [.. rivals], Difficulty.Normal)))
        {
            pairs.Remove(pair);
        }
        else
        {
            Dissolve(pair, by: null);
        }
    }

    private void Dissolve(Pair pair, int? by)
    {
        pairs.Remove(pair);
        pushes.Send(pair.Members.Select(member => member.Id).Where(id => id != by), PvpPushes.Of(PvpPushType.PairDissolved));
    }
}
