/*
 * Lets a townsperson answer an application that is already stored, with Who as the respondent and
 * Subject as the applicant.
 */
namespace Yorunami.Server;

[Stored("answer-friend-application")]
internal sealed class AnswerFriendApplication(FriendApplications applications, Friendships friendships, Town town) : Deed
{
    public override void Run(Appointment appointment)
    {
        var who = appointment.Who;
        var applicant = (int)appointment.Subject;
        // Accept refuses when the list is full, so that case is declined here.
        var refuses = town.Find(who) is { Habit: Habit.Declines } || !friendships.HasRoom(who);
        if (refuses) applications.Refuse(who, applicant);
        else applications.Accept(who, applicant);
    }
}
