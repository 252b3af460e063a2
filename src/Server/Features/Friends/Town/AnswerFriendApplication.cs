namespace Yorunami.Server;

/// <summary>A townsperson answers an application for friendship. The deed's subject is the applicant.</summary>
[Stored("answer-friend-application")]
internal sealed class AnswerFriendApplication(FriendApplications applications, Friendships friendships, Town town) : Deed
{
    public override void Run(Appointment appointment)
    {
        var who = appointment.Who;
        var applicant = (int)appointment.Subject;
        var refuses = town.Find(who) is { Habit: Habit.Declines } || !friendships.HasRoom(who);
        if (refuses) applications.Refuse(who, applicant);
        else applications.Accept(who, applicant);
    }
}
