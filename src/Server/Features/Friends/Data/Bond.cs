namespace Yorunami.Server;

/// <summary>One side of a friendship: when the player last liked that friend, and last borrowed their unit.</summary>
internal sealed record Bond(int FriendId, long LastLike, long LastLoan)
{
    /// <summary>Whether the player can like the friend now, which is possible once each game day.</summary>
    public bool MayLike(long now) => GameCalendar.StartOf(Period.GameDay, now) > LastLike;

    /// <summary>Whether the player can borrow the friend's unit now, which has to rest after each loan.</summary>
    public bool MayBorrow(long now) => now - LastLoan >= SystemParameters.FriendLoanSeconds * 1000L;
}
