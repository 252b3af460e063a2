namespace Yorunami.Server;

/// <summary>One turn at a time, in the order asked: so every client computes the same actions in the same order.</summary>
internal sealed class TurnQueue
{
    // Far more than six units and a union skill ever wait for.
    private const int MostWishesOfOne = 32;

    private readonly List<Participant> wishes = [];

    public Participant? Holder { get; private set; }

    public long HeldSince { get; private set; }

    public void Ask(Participant who, long now)
    {
        if (wishes.Count(each => each == who) < MostWishesOfOne)
        {
            wishes.Add(who);
            GrantNext(now);
        }
    }

    /// <summary>Nothing unless it is theirs.</summary>
    public void GiveBack(Participant who, long now)
    {
        Holder = Holder == who ? null : Holder;
        GrantNext(now);
    }

    public void Free(Participant who, long now)
    {
        wishes.RemoveAll(each => each == who);
        GiveBack(who, now);
    }

    private void GrantNext(long now)
    {
        if (Holder is null && wishes is [var next, ..])
        {
            wishes.RemoveAt(0);
            (Holder, HeldSince) = (next, now);
            next.Tell(PvpPushType.Turn);
        }
    }
}
