/*
 * Picks a random townsperson who is awake at the due time, has no special habit and isn't yet
 * known to the person, and applies in their name.
 */
namespace Yorunami.Server;

/// <summary>A townsperson applies to a person who has few friends.</summary>
[Stored("ask-to-be-friends")]
internal sealed class AskToBeFriends(FriendApplications applications, Friendships friendships, Town town, Dice dice) : Deed
{
    private const int EnoughFriends = 10;

    public override void Run(Appointment appointment)
    {
        var person = (int)appointment.Subject;
        var known = applications.KnownTo(person);
        var strangers = town.Awake(appointment.Due).FindAll(each => each.Habit == Habit.None && !known.Contains(each.Id));
        if (strangers.Count == 0) return;

        // Open applications count too: with 7 friends and 3 received, nobody applies.
        var friends = friendships.FriendsOf(person).Count + applications.ReceivedBy(person).Count;
        if (friends < EnoughFriends) applications.Apply(dice.Pick(strangers).Id, person);
    }
}
