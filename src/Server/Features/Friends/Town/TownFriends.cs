/*
 * Books the townspeople's friend deeds at logins: a visiting townsperson looks in on their
 * friends, and a person's first login of the day brings applications.
 */
namespace Yorunami.Server;

internal sealed class TownFriends(
    Town town, Friendships friendships, Agenda agenda, GameClock clock, City city) : Feature, ITownLife
{
    private const int DaysBetweenShyAttempts = 3;

    public void OnTownspersonLogin(Townsperson visitor)
    {
        if (friendships.FriendsOf(visitor.Id).Count > 0) agenda.Book<LookInOnFriends>(InMinutes(1), visitor.Id);
    }

    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        if (!isFirstOfDay || town.All.Count == 0) return;

        var person = call.Player;
        var random = city.GeneratorFor($"applications {person.Id} {person.LoginDays}");
        // No townsperson is named, because the deed picks one when it runs.
        agenda.Book<AskToBeFriends>(InMinutes(random.Next(2, 5)), subject: person.Id);

        // Next excludes its upper bound, so this comes after 6 to 9 minutes, behind the first at 2
        // to 4.
        if (person.LoginDays == 1) agenda.Book<AskToBeFriends>(InMinutes(random.Next(6, 10)), subject: person.Id);

        // The first shy attempt comes on the second day, and then one on every third.
        if (person.LoginDays % DaysBetweenShyAttempts != 2) return;

        var attempt = InMinutes(random.Next(6, 10));
        var shy = town.With(Habit.Withdraws);
        // What counts is being awake at the time of the attempt, not now.
        if (shy?.IsAwake(attempt) == true) agenda.Book<AskShyly>(attempt, shy.Id, person.Id);
    }

    private long InMinutes(int minutes) => clock.After(TimeSpan.FromMinutes(minutes));
}
