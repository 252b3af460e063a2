namespace Yorunami.Engine;

/// <summary>
/// Calls that run at a later scaled time. Calls due at the same time run in the order in which they were added.
/// </summary>
internal sealed class DelayedCalls(FrameClock clock)
{
    private readonly List<Call> calls = [];
    private long added;

    public void Add(Component owner, Action action, float seconds)
    {
        if (owner.IsGone) return;
        var call = new Call(owner, action, clock.Time + Math.Max(seconds, 0), added++);
        var place = calls.Count;
        while (place > 0 && calls[place - 1].Due > call.Due) place--;
        calls.Insert(place, call);
    }

    /// <param name="action">The action whose calls are cancelled, or null for all calls of the owner.</param>
    public void Cancel(Component owner, Action? action) => calls.RemoveAll(call => call.Matches(owner, action));

    public void RunDue()
    {
        var addedBeforeThisTurn = added;
        while (FirstDue(addedBeforeThisTurn) is >= 0 and var index)
        {
            var call = calls[index];
            calls.RemoveAt(index);
            if (!call.Owner.IsGone) EngineLog.Guard(call.Action, call.Owner);
        }
        calls.RemoveAll(call => call.Owner.IsGone);
    }

    // The index of the next call to run, or -1. A call that is added while others run waits for the next frame.
    private int FirstDue(long addedBefore)
    {
        for (var i = 0; i < calls.Count && calls[i].Due <= clock.Time + FrameClock.Tolerance; i++)
            if (calls[i].Number < addedBefore) return i;
        return -1;
    }

    private readonly record struct Call(Component Owner, Action Action, double Due, long Number)
    {
        public bool Matches(Component owner, Action? action) =>
            ReferenceEquals(Owner, owner) && (action is null || action == Action);
    }
}
