namespace Yorunami.Server;

/// <summary>A townsperson returns a friend's like and says thank you. The deed's subject is the friend.</summary>
[Stored("like-back")]
internal sealed class LikeBack(Likes likes, PlayerStore players, FriendTalk talk) : Deed
{
    public override void Run(Appointment appointment)
    {
        likes.Like(players.Get(appointment.Who), (int)appointment.Subject);
        talk.Say(appointment.Who, (int)appointment.Subject, "like", unitOf: appointment.Who);
    }
}
