using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>Accepts who has asked, likes all friends and takes their presents. Seeks nobody out, and borrows no unit.</summary>
internal sealed class Befriending(Seat seat)
{
    public void LookInOnFriends()
    {
        foreach (var applicantId in seat.Consult((FriendApplications applications) => applications.ReceivedBy(seat.Me.Id)))
        {
            seat.Try(ApiPaths.FRIEND_AGREE_APPLY, new { applicantId });
        }

        seat.Do(ApiPaths.FRIEND_PRAISE_ALL, takes: seat.Habits.Errand);
        seat.Do(ApiPaths.BOX_PRESENT_ITEM_ALL, takes: seat.Habits.Errand);
    }
}
