namespace Yorunami.Server;

/// <summary>
/// Two persons who search get each other at once, unless they are of different camps. For one who is left waiting, in the end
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
            if (regulars.IsTimeToStepIn(search.Since, id => !engagements.Hold(id)) && CanStepIn()
                && regulars.StandIns([search.Entrant], search.Camp, search.Difficulty.LevelShare) is [var who])
            {
                StepIn(search, who);
            }
        }
    }

    /// <summary>It takes the place of whatever the caller was doing.</summary>
    protected void Begin(Call call, Difficulty difficulty, Camp camp = Camp.None)
    {
        var entrant = check.Admit(call);
        transactions.Afterwards(() => Enter(new Search(entrant, clock.Steady, difficulty, camp)));
    }

    protected virtual bool CanStepIn() => true;

    protected abstract void Unite(Search search, Entrant found);

    private void Enter(Search search)
    {
        engagements.Release(search.Entrant.Id);
        if (waiting.Find(each => each.Camp.GoesWith(search.Camp)) is { } earlier)
        {
            waiting.Remove(earlier);
            Unite(earlier, search.Entrant);
        }
        else
        {
            waiting.Add(search);
        }
    }

    private void StepIn(Search search, Townsperson who)
    {
        waiting.Remove(search);
        transactions.Try(clock.Now, "Stepping in", () =>
            Unite(search, regulars.Enter(who, search.Entrant.UnitIds.Count, search.Camp)));
    }
}
