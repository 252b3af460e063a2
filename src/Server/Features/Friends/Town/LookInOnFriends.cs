namespace Yorunami.Server;

/// <summary>During a visit: likes for all friends, and now and then a word of thanks for one's unit.</summary>
[Stored("look-in-on-friends")]
internal sealed class LookInOnFriends(
    Likes likes, Friendships friendships, PlayerStore players, FriendTalk talk, Dice dice) : Deed
{
    private const int VisitsPerThanks = 20;

    public override TimeSpan Patience => Visit.Staleness;

    public override void Run(Appointment appointment)
    {
        likes.LikeAll(players.Get(appointment.Who));
        if (dice.OneIn(VisitsPerThanks) && friendships.FriendsOf(appointment.Who) is { Count: > 0 } friends)
        {
            var lender = dice.Pick(friends);
            talk.Say(appointment.Who, lender, "helper", unitOf: lender);
        }
    }
}
