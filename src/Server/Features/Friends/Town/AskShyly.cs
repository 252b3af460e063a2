namespace Yorunami.Server;

/// <summary>The one who withdraws applies to the subject, and will think better of it.</summary>
[Stored("ask-shyly")]
internal sealed class AskShyly(FriendApplications applications, Agenda agenda, GameClock clock) : Deed
{
    private static readonly TimeSpan Courage = TimeSpan.FromMinutes(2);

    public override void Run(Appointment appointment)
    {
        applications.Apply(appointment.Who, (int)appointment.Subject);
        agenda.Book<WithdrawFriendApplication>(clock.After(Courage), appointment.Who, appointment.Subject);
    }
}
