namespace Yorunami.Server;

/// <summary>
/// Keeps the persons who search for a partner or a rival, and brings two of them together as soon as they suit each other.
/// Partners must not belong to different camps, red and white. Rivals may be of any camp. If a person finds nobody for a while,
/// a townsperson steps in.
/// </summary>
internal abstract class Searches(
    TeamCheck check, Engagements engagements, Regulars regulars, Transactions transactions, GameClock clock)
    : Feature, IEngagement
{
    private readonly List<Search> waiting = [];

    public bool Holds(int playerId) => waiting.Exists(search => search.Entrant.Id == playerId);

    public void Release(int playerId) => waiting.RemoveAll(search => search.Entrant.Id == playerId);

    public override void OnTick()
    {
        for (var i = waiting.Count - 1; i >= 0; i--)
        {
            var search = waiting[i];
            if (!regulars.IsTimeToStepIn(search.Since, couldJoin: id => !engagements.AnyHolds(id))) continue;

            var hasSeat = PrepareSeat();
            if (!hasSeat) continue;

            var standIns = regulars.StandIns([search.Entrant], search.Camp, search.Difficulty);
            if (standIns is [var who]) StepIn(search, who);
        }
    }

    /// <summary>Begins a search for the caller, who leaves any earlier search, invitation, pair or match.</summary>
    /// <param name="difficulty">How hard a townsperson plays who steps in.</param>
    protected void Begin(Call call, Difficulty difficulty, Camp camp = Camp.None)
    {
        var entrant = check.Admit(call);
        transactions.Afterwards(() => BeginOrUnite(new Search(entrant, clock.Steady, difficulty, camp)));
    }

    /// <summary>Returns whether a townsperson can step in now. Only a rival needs a free seat for that.</summary>
    protected virtual bool PrepareSeat() => true;

    protected abstract void Unite(Search search, Entrant found);

    private void BeginOrUnite(Search search)
    {
        engagements.Release(search.Entrant.Id);
        var earlier = waiting.Find(each => each.Camp.GoesWith(search.Camp));
        if (earlier is null)
        {
            waiting.Add(search);
            return;
        }

        waiting.Remove(earlier);
        Unite(earlier, search.Entrant);
    }

    private void StepIn(Search search, Townsperson who)
    {
        waiting.Remove(search);

        // If this fails, as on a full disk, the client isn't told, and waits until the player cancels.
        transactions.Try(clock.Now, "Stepping in", () =>
            Unite(search, regulars.PrepareForCamp(who, search.Entrant.UnitIds.Count, search.Camp)));
    }
}
