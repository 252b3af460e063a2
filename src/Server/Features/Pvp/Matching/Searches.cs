namespace Yorunami.Server;

/// <summary>
/// Two persons who search get each other at once, so one waits at most. For that one, in the end, a townsperson steps in.
/// </summary>
internal abstract class Searches(
    TeamCheck check, Engagements engagements, Regulars regulars, Transactions transactions, GameClock clock)
    : Feature, IEngagement
{
    private Search? waiting;

    public bool Holds(int playerId) => waiting?.Entrant.Id == playerId;

    public void Release(int playerId) => waiting = Holds(playerId) ? null : waiting;

    public override void OnTick()
    {
        if (waiting is { Entrant: var person } search && regulars.IsTimeToStepIn(search.Since, person.Id) && CanStepIn()
            && regulars.Nearest(person.Level * search.Difficulty.LevelShare) is [var who])
        {
            StepIn(search, who);
        }
    }

    /// <summary>It takes the place of whatever the caller was doing.</summary>
    protected void Begin(Call call, Difficulty difficulty)
    {
        var entrant = check.Admit(call);
        transactions.Afterwards(() => Enter(new Search(entrant, clock.Steady, difficulty)));
    }

    protected virtual bool CanStepIn() => true;

    protected abstract void Unite(Search search, Entrant found);

    private void Enter(Search search)
    {
        engagements.Release(search.Entrant.Id);
        var earlier = waiting;
        waiting = earlier is null ? search : null;
        if (earlier is not null)
        {
            Unite(earlier, search.Entrant);
        }
    }

    private void StepIn(Search search, Townsperson who)
    {
        waiting = null;
        transactions.Try(clock.Now, "Stepping in", () => Unite(search, regulars.Enter(who, search.Entrant.UnitIds.Count)));
    }
}
