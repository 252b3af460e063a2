namespace Yorunami.Server;

/// <summary>
/// Keeps pairs of partners until they have a match. A pair that is ready fights another ready pair, if possible one of the other
/// camp. If no other pair is ready for a while, two townspeople step in as rivals.
/// </summary>
internal sealed class Pairs(
    Matches matches, Camps camps, Regulars regulars, MatchRemarks remarks, Town town, Presence presence, Pushes pushes,
    Transactions transactions, GameClock clock) : Feature, IEngagement
{
    // Partners choose their union skills. A client that doesn't hang declares itself ready after 30 seconds at the latest.
    private const long LongestChoiceMilliseconds = 45_000;

    private const long LeaverStaysMilliseconds = 5_000;

    private readonly List<Pair> pairs = [];

    public bool Holds(int playerId) => pairs.Exists(pair => pair.Has(playerId));

    public void Release(int playerId)
    {
        if (pairs.Find(pair => pair.Has(playerId)) is { } pair) Dissolve(pair, by: playerId);
    }

    public void Form(Entrant first, Entrant second, PvpPushType teamPush)
    {
        var pair = new Pair(first, second, camps.OfPair(first.Id, second.Id), clock.Steady);

        // Townspeople have nothing to choose, and are ready at once. Only a townsperson who is going to leave never gets ready.
        pair.Choosing.RemoveWhere(id => town.Find(id) is { Habit: not Habit.Leaves });
        pairs.Add(pair);
        pushes.Send(first.Id, PvpPushes.Of(teamPush, second.TeamJson));
        pushes.Send(second.Id, PvpPushes.Of(teamPush, first.TeamJson));
        matches.PrepareSeatsInAdvance();
    }

    public override void AddRoutes(Routes routes) => routes.AddMarked(ApiPaths.PVP_FIND_TEAM_MEMBER_FREE, "playerIdOne", call =>
    {
        var partnerId = call.Int("playerIdTwo");
        transactions.Afterwards(() => DeclareReady(call.PlayerId, partnerId));
    });

    public override void OnTick()
    {
        for (var i = pairs.Count - 1; i >= 0; i--)
        {
            // A pair that finds rivals leaves the list together with them. So the next index may be past the end of the list.
            if (i < pairs.Count) CheckUpOn(pairs[i]);
        }
    }

    private void DeclareReady(int playerId, int partnerId)
    {
        var pair = pairs.Find(each => each.Has(playerId) && each.Has(partnerId));
        if (pair is null)
        {
            // The pair has ended meanwhile. Unless that was because its match has begun, the player's client still waits for
            // rivals, and has to hear that none will come.
            if (!matches.Holds(playerId)) pushes.Send(playerId, PvpPushes.Of(PvpPushType.PairDissolved));
            return;
        }

        var wasChoosing = pair.Choosing.Remove(playerId);
        if (wasChoosing && pair.Choosing.Count == 0) pair.ReadySince = clock.Steady;
    }

    private void CheckUpOn(Pair pair)
    {
        if (pair.Members.Find(member => HasWalkedOff(pair, member)) is { } gone)
        {
            Dissolve(pair, by: gone.Id);

            // A townsperson with the habit of leaving writes to their partner. If a person has gone, this does nothing.
            remarks.OfHabit(Habit.Leaves, gone.Id, pair.Members.Find(member => member != gone)!.Id);
        }
        else if (pair.ReadySince is { } since)
        {
            FindRivals(pair, since);
        }
        else if (clock.Steady - pair.Formed >= LongestChoiceMilliseconds)
        {
            // A client that is still choosing by now hangs. When it runs again, it sees by the closed connection that it is out.
            pair.Choosing.ToList().ForEach(id => pushes.Close(id, ConnectionKind.Pvp));

            // Closing a connection also dissolves the pair, unless there was none to close.
            if (pairs.Contains(pair)) Dissolve(pair, by: null);
        }
    }

    private bool HasWalkedOff(Pair pair, Entrant member)
    {
        if (member.IsTownsperson)
            return pair.Choosing.Contains(member.Id) && clock.Steady - pair.Formed >= LeaverStaysMilliseconds;

        // A client that closes the lobby keeps its PVP connection, but its presence changes.
        return !presence.IsInPvp(member.Id);
    }

    private void FindRivals(Pair pair, long since)
    {
        var rivalCamp = pair.Camp.Opposite();
        var ready = pairs.FindAll(other => other != pair && other.ReadySince is not null);
        var rivals = ready.Find(other => other.Camp.GoesWith(rivalCamp)) ?? ready.FirstOrDefault();
        if (rivals is not null)
        {
            var haveSeats = matches.PrepareSeats(pair.TownspersonCount + rivals.TownspersonCount);
            if (!haveSeats) return;

            pairs.RemoveAll(each => each == pair || each == rivals);
            matches.Start(rivals.Members, pair.Members, Difficulty.Normal);
            return;
        }

        // Persons who already have a partner could still become rivals, too.
        if (!regulars.IsTimeToStepIn(since, couldJoin: id => !pair.Has(id))) return;

        var standInCount = pair.Members.Count;
        var haveSeatsForStandIns = matches.PrepareSeats(pair.TownspersonCount + standInCount);
        if (!haveSeatsForStandIns) return;

        var standIns = regulars.StandIns(pair.Members, rivalCamp, Difficulty.Normal);
        if (standIns is not null) StepIn(pair, standIns);
    }

    private void StepIn(Pair pair, List<Townsperson> standIns)
    {
        var hasStarted = transactions.Try(clock.Now, "Stepping in", () =>
        {
            var rivals = standIns.Zip(
                pair.Members, (who, member) => regulars.PrepareForCamp(who, member.UnitIds.Count, pair.Camp.Opposite()));
            matches.Start(pair.Members, [.. rivals], Difficulty.Normal);
        });
        if (hasStarted) pairs.Remove(pair);
        else Dissolve(pair, by: null);
    }

    private void Dissolve(Pair pair, int? by)
    {
        pairs.Remove(pair);
        pushes.Send(pair.Members.Select(member => member.Id).Where(id => id != by), PvpPushes.Of(PvpPushType.PairDissolved));
    }
}
