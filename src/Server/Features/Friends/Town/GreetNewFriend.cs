namespace Yorunami.Server;

/// <summary>A townsperson greets a new friend, and offers to lend their unit. The deed's subject is the friend.</summary>
[Stored("greet-new-friend")]
internal sealed class GreetNewFriend(FriendTalk talk) : Deed
{
    public override void Run(Appointment appointment) =>
        talk.Say(appointment.Who, (int)appointment.Subject, "friend", unitOf: appointment.Who);
}
