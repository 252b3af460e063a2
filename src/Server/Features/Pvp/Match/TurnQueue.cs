namespace Yorunami.Server;

/// <summary>
/// Gives out the turns of a match one at a time, in the order in which clients ask for them. So every client computes the same
/// actions in the same order.
/// </summary>
internal sealed class TurnQueue
{
    // The most turns for which one client can wait. That is far more than its units and a union skill ever need.
    private const int MostWishesOfOne = 32;

    private readonly List<Participant> wishes = [];

    public Participant? Holder { get; private set; }

    public long HeldSince { get; private set; }

    public void Ask(Participant who, long now)
    {
        if (wishes.Count(each => each == who) >= MostWishesOfOne) return;

        wishes.Add(who);
        GrantNext(now);
    }

    public void GiveBack(Participant who, long now)
    {
        if (Holder == who) Holder = null;
        GrantNext(now);
    }

    public void Remove(Participant who, long now)
    {
        wishes.RemoveAll(each => each == who);
        GiveBack(who, now);
    }

    private void GrantNext(long now)
    {
        if (Holder is not null || wishes.Count == 0) return;

        Holder = wishes[0];
        HeldSince = now;
        wishes.RemoveAt(0);
        Holder.Tell(PvpPushType.Turn);
    }
}
