namespace Yorunami.Server;

/// <summary>A townsperson answers the application of the subject.</summary>
[Stored("answer-friend-application")]
internal sealed class AnswerFriendApplication(FriendApplications applications, Friendships friendships, Town town) : Deed
{
    public override void Run(Appointment appointment)
    {
        var (who, applicant) = (appointment.Who, (int)appointment.Subject);
        if (town.Find(who) is { Habit: Habit.Declines } || !friendships.HasRoom(who)) applications.Refuse(who, applicant);
        else applications.Accept(who, applicant);
    }
}
