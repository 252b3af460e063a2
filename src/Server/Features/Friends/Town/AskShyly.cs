namespace Yorunami.Server;

/// <summary>
/// A townsperson applies to a person for friendship, but will soon take that back. The deed's subject is the person.
/// </summary>
[Stored("ask-shyly")]
internal sealed class AskShyly(FriendApplications applications, Agenda agenda, GameClock clock) : Deed
{
    private static readonly TimeSpan UntilWithdrawal = TimeSpan.FromMinutes(2);

    public override void Run(Appointment appointment)
    {
        applications.Apply(appointment.Who, (int)appointment.Subject);
        agenda.Book<WithdrawFriendApplication>(clock.After(UntilWithdrawal), appointment.Who, appointment.Subject);
    }
}
