namespace Yorunami.Server;

/// <summary>
/// Gives out the turns of a match one at a time, in the order in which clients ask for them. So every client computes the same
/// actions in the same order.
/// </summary>
internal sealed class TurnQueue
{
    // Far more than one client's units and a union skill ever need.
    private const int MostRequestsOfOne = 32;

    private readonly List<Participant> waiting = [];

    public Participant? Holder { get; private set; }

    public long HeldSince { get; private set; }

    public void Ask(Participant who, long now)
    {
        if (waiting.Count(each => each == who) >= MostRequestsOfOne) return;

        waiting.Add(who);
        GrantNext(now);
    }

    public void GiveBack(Participant who, long now)
    {
        if (Holder == who) Holder = null;
        GrantNext(now);
    }

    public void Remove(Participant who, long now)
    {
        waiting.RemoveAll(each => each == who);
        GiveBack(who, now);
    }

    private void GrantNext(long now)
    {
        if (Holder is not null || waiting.Count == 0) return;

        Holder = waiting[0];
        HeldSince = now;
        waiting.RemoveAt(0);
        Holder.Tell(PvpPushType.Turn);
    }
}
