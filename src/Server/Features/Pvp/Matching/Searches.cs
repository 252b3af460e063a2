namespace Yorunami.Server;

/// <summary>
/// Two persons who search get each other at once, so one waits at most. For that one, in the end, a townsperson steps in.
/// </summary>
internal abstract class Searches(TeamCheck check, Engagements engagements, Regulars regulars, Transactions transactions, GameClock clock)
    : Feature, IEngagement
{
    protected Search? Waiting { get; private set; }

    public bool Holds(int playerId) => Waiting?.Entrant.Id == playerId;

    public void Release(int playerId) => Waiting = Holds(playerId) ? null : Waiting;

    public override void OnTick()
    {
        if (Waiting is { Entrant: var person } search && regulars.IsTimeToStepIn(search.Since, person.Id) && CanStepIn()
            && regulars.Nearest(person.Level * search.Difficulty.LevelShare) is [var who])
        {
            StepIn(search, who);
        }
    }

    /// <summary>It takes the place of whatever the caller was doing.</summary>
    protected void Begin(Call call, Difficulty difficulty)
    {
        var entrant = check.Admit(call);
        engagements.Release(entrant.Id);
        if (Waiting is { } earlier)
        {
            Waiting = null;
            Unite(earlier, entrant);
        }
        else
        {
            Waiting = new Search(entrant, clock.Now, difficulty);
        }
    }

    protected virtual bool CanStepIn() => true;

    protected abstract void Unite(Search search, Entrant found);

    private void StepIn(Search search, Townsperson who)
    {
        Waiting = null;
        transactions.Try(clock.Now, "Stepping in", () => Unite(search, regulars.Enter(who, search.Entrant.UnitIds.Count)));
    }
}
