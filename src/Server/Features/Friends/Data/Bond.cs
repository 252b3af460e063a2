namespace Yorunami.Server;

/// <summary>One side of a friendship: when the player last liked that friend, and last borrowed their unit.</summary>
internal sealed record Bond(int FriendId, long LastLike, long LastLoan)
{
    public bool MayLike(long now) => GameCalendar.StartOf(Period.GameDay, now) > LastLike;

    public bool MayBorrow(long now) => now - LastLoan >= SystemParameters.SecondsBetweenFriendLoans * 1000L;
}
