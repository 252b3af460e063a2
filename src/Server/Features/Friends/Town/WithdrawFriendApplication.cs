namespace Yorunami.Server;

[Stored("withdraw-friend-application")]
internal sealed class WithdrawFriendApplication(FriendApplications applications) : Deed
{
    public override void Run(Appointment appointment) => applications.Withdraw(appointment.Who, (int)appointment.Subject);
}
