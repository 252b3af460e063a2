namespace Yorunami.Server;

/// <summary>A townsperson takes back an application for friendship. The deed's subject is the other player.</summary>
[Stored("withdraw-friend-application")]
internal sealed class WithdrawFriendApplication(FriendApplications applications) : Deed
{
    public override void Run(Appointment appointment) => applications.Withdraw(appointment.Who, (int)appointment.Subject);
}
