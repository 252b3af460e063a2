/*
 * Runs one visit to the friends in a fixed order: one application to a stranger, then the waiting
 * applicants, then likes and presents. Each step first looks at the current state, and sends a
 * wish only if there is something to do.
 */
using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>
/// Finds a few friends, accepts everybody who asks, likes all friends and takes their presents. Borrows no unit.
/// </summary>
internal sealed class Befriending(Seat seat)
{
    public void LookInOnFriends()
    {
        var stranger = seat.Consult((FriendApplications applications) => Stranger(applications.KnownTo(seat.Me.Id)));
        if (stranger is not null) seat.Do(new Wish.AskForFriendship(stranger));

        foreach (var applicantId in seat.Consult((FriendApplications applications) => applications.ReceivedBy(seat.Me.Id)))
        {
            // Asked anew for each applicant, because an acceptance can use up the last place.
            if (seat.Consult((Friendships all) => all.HasRoom(seat.Me.Id))) seat.Do(new Wish.AcceptFriend(applicantId));
        }

        if (seat.Consult((Friendships all) => all.BondsOf(seat.Me.Id).Exists(bond => bond.MayLike(seat.Now))))
            seat.Do(new Wish.LikeAllFriends());

        if (seat.Me.State<MailBox>().Waiting(MailKind.Present, seat.Now).Any()) seat.Do(new Wish.TakePresents());
    }

    private Townsperson? Stranger(HashSet<int> known)
    {
        if (known.Count >= seat.Habits.FriendsSought) return null;

        return seat.Get<Town>().Awake(seat.Now).FirstOrDefault(other => other.Habit == Habit.None && !known.Contains(other.Id));
    }
}
