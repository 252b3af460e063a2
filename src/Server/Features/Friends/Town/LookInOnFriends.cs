namespace Yorunami.Server;

/// <summary>A visiting townsperson likes all their friends, and now and then thanks one of them for the loan of a unit.</summary>
[Stored("look-in-on-friends")]
internal sealed class LookInOnFriends(
    Likes likes, Friendships friendships, PlayerStore players, FriendTalk talk, Dice dice) : Deed
{
    private const int VisitsPerThanks = 20;

    public override TimeSpan Patience => Visit.LongestDelay;

    public override void Run(Appointment appointment)
    {
        likes.LikeAll(players.Get(appointment.Who));
        if (!dice.OneIn(VisitsPerThanks)) return;

        var friends = friendships.FriendsOf(appointment.Who);
        if (friends.Count == 0) return;

        var lender = dice.Pick(friends);
        talk.Say(appointment.Who, lender, "helper", unitOf: lender);
    }
}
