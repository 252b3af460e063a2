namespace Yorunami.Server;

/// <summary>A townsperson offers a new friend their unit.</summary>
[Stored("greet-new-friend")]
internal sealed class GreetNewFriend(FriendTalk talk) : Deed
{
    public override void Run(Appointment appointment) =>
        talk.Say(appointment.Who, (int)appointment.Subject, "friend", unitOf: appointment.Who);
}
