namespace Yorunami.Server;

/// <summary>Somebody who is awake applies to the subject, as long as that person has few friends.</summary>
[Stored("ask-to-be-friends")]
internal sealed class AskToBeFriends(FriendApplications applications, Friendships friendships, Town town, Dice dice) : Deed
{
    private const int EnoughFriends = 10;

    public override void Run(Appointment appointment)
    {
        var person = (int)appointment.Subject;
        var known = applications.KnownTo(person);
        var strangers = town.Awake(appointment.Due).FindAll(each => each.Habit == Habit.None && !known.Contains(each.Id));
        if (strangers.Count > 0 && friendships.FriendsOf(person).Count + applications.ReceivedBy(person).Count < EnoughFriends)
            applications.Apply(dice.Pick(strangers).Id, person);
    }
}
