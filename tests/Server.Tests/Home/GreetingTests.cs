/*
 * Checks which greetings a login reports as due, and since when, while time passes, the server
 * restarts or is killed, and the player reports greetings as seen. LogInAgain and See both return
 * a reply whose update carries the due greetings, and Due turns it into a sorted list that can be
 * compared. A greeting is reported together with the time since which it was due, so that a report
 * can be told from one about an earlier occasion.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

/// <summary>
/// What a player meets once on coming home, such as new notices. The clock starts on Wednesday the 1st of April at 19:00.
/// </summary>
public sealed class GreetingTests : ServerTest
{
    [Fact]
    public void AGreetingIsDueUntilItWasSeenWhoeverIsKilledInBetween()
    {
        var since = Now;
        Server.Now += TimeSpan.FromHours(2);
        // The time stays that of the first occasion, two hours ago. Logging in neither renews a
        // greeting nor settles it, as the second login below shows.
        Assert.Equal([("notices", since), ("guilds", since), ("bonusCards", since)], Due(LogInAgain()));
        Server.Restart();
        Assert.Equal([("notices", since), ("guilds", since), ("bonusCards", since)], Due(LogInAgain()));

        Assert.Equal([("guilds", since), ("bonusCards", since)], Due(See("notices", since)));
        // A kill gives the server no chance to tidy up, so the report must have been stored by the
        // time it was answered.
        Server.Kill();
        Server.Start();
        Assert.Equal([("guilds", since), ("bonusCards", since)], Due(LogInAgain()));
        See("bonusCards", since);
        Assert.Equal([("guilds", since)], Due(LogInAgain()));

        var kai = Join("カイ");
        // What Sora has seen counts for her alone: the newcomer still has all three due.
        Assert.Equal(3, Due(kai.LogIn(kai.PlayerId, kai.AccountCode)).Count);
    }

    [Fact]
    public void YesterdaysGreetingThatIsReportedLateLeavesTodaysDue()
    {
        var yesterday = Now;
        // From 19:00 this leads to 04:05 on the next day, when a new bonus card greeting is due.
        // The report below carries yesterday's time and must not settle it.
        Server.Now += TimeSpan.FromHours(9) + TimeSpan.FromMinutes(5);
        LogInAgain();
        See("bonusCards", yesterday);
        Assert.Contains(("bonusCards", Now), Due(LogInAgain()));
    }

    [Theory]
    [InlineData("2026-04-01T23:59", false)]
    [InlineData("2026-04-02T00:01", true)]
    public void ACalendarDaysMissionsAreNewUntilTheyWereSeen(string japaneseTime, bool areNew)
    {
        Server.Now = DateTimeOffset.Parse(japaneseTime + "+09:00");
        LogInAgain();
        // Two minutes around midnight make the difference. The login before this one shows that
        // logging in does not use the greeting up.
        Assert.Equal(areNew, Due(LogInAgain()).Any(each => each.Greeting == "dailyMissions"));
        See("dailyMissions", Now);
        Assert.DoesNotContain("dailyMissions", Due(LogInAgain()).Select(each => each.Greeting));
    }

    [Fact]
    public void WhoHasPlayedSinceBeforeThereWereGreetingsOrATutorialIsNoNewcomer()
    {
        // The names are sorted descending, so the expected lists above run notices, guilds,
        // bonusCards.
        Server.Now += TimeSpan.FromDays(30);
        LogInAgain();
        Change(player =>
        {
            // A rank above a beginner's with the three states removed imitates a player stored
            // before these existed.
            player.Rank = 24;
            player.Set<DueGreetings>(null);
            player.Set<TutorialProgress>(null);
            player.Set<BonusCards>(null);
        });
        Assert.Empty(Due(LogInAgain()));

        Server.Now += TimeSpan.FromDays(1);
        LogInAgain();
        Sora.Ask(ApiPaths.LOGIN_BONUS_BEGIN);
        // The bonus is asked for on a later day, and still no stamp lands on the beginner's card.
        Assert.Equal(0, Read(player => player.State<BonusCards>().Beginner.Stamps));
    }

    // The greetings that a login has told the player, each with the time since which it is due.
    private static List<(string Greeting, long Since)> Due(Reply reply) =>
        [.. reply.Update["greetings"]!.AsObject().Select(each => (each.Key, (long)each.Value!)).OrderDescending()];

    // Reports that the player has seen a greeting.
    private Reply See(string greeting, long since) => Sora.Ask(ApiPaths.GREETING_SEEN, new { greeting, since });
}
