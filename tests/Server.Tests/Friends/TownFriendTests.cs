/*
 * Drives the lively townspeople with a movable clock and checks what Sora, the player at the
 * client, sees of them. A test applies for a friendship or makes one directly on the server, moves
 * Server.Now forward, and then reads the friend lists, the waiting presents or the stored private
 * lines. Waiting is done by moving the clock alone, so the tests rest on the order of requests and
 * time steps.
 */
using static Yorunami.Protocol.ApiPaths;

namespace Yorunami.Server.Tests;

/// <summary>What townspeople do as friends, and when they answer applications and send some themselves.</summary>
public sealed class TownFriendTests() : FriendTest(Townspeople.Lively)
{
    /// <param name="notBefore">The seconds for which the application certainly waits.</param>
    /// <param name="by">The seconds after which it has been answered, unless it waits for ever.</param>
    [Theory]
    [InlineData("ミケ", 9, 40, true, false)]
    [InlineData("洗濯日和", 299, 300, true, false)]
    [InlineData("ソロ活中", 299, 300, false, false)]
    [InlineData("留守番電話", 0, 86_400, false, true)]
    public void EachAnswersAnApplicationInTheirOwnTimeAndWay(
        string name, int notBefore, int by, bool accepts, bool waits)
    {
        Ask(Sora, FRIEND_APPLY, IdOf(name));
        Server.Now += TimeSpan.FromSeconds(notBefore);
        Assert.Contains(name, ListOf(Sora, Sent));

        // This step covers the rest of the time, 40 - 9 = 31 seconds for ミケ, so the answer must
        // fall between the two checks.
        Server.Now += TimeSpan.FromSeconds(by - notBefore);
        // An acceptance moves the name from Sent to Friends, a refusal takes it out of both, and
        // an unanswered application stays in Sent.
        Assert.Equal((accepts, waits), (ListOf(Sora, Friends).Contains(name), ListOf(Sora, Sent).Contains(name)));
    }

    [Fact]
    public void WhoAnswersOutOfTheirHoursHasJustBeenThere()
    {
        Ask(Sora, FRIEND_APPLY, IdOf("洗濯日和"));
        Server.Now += TimeSpan.FromMinutes(5);

        var record = Assert.Single(Records(Ask(Sora, FRIENDINFO).Update[Friends]));
        // The five minutes end at the 300th second, just when this answer is due, so a last login
        // equal to the present shows that answering counts as a visit.
        Assert.Equal($"{Server.Now.ToUnixTimeMilliseconds()}", record[LastLoginField]);
    }

    [Fact]
    public void FriendsHearItAsSoonAsSomebodysHoursEnd()
    {
        Befriend(Sora.PlayerId, IdOf("ミケ"));
        Server.Now = new(2026, 4, 1, 22, 59, 0, TimeSpan.FromHours(9));
        Assert.False(IsHeardOffline());
        Server.Now += TimeSpan.FromMinutes(1);
        Assert.True(IsHeardOffline());

        bool IsHeardOffline()
        {
            // Reads the collected news and sends no FRIENDINFO, since friends are to hear of the
            // change without asking for the list.
            Sora.Collect();
            return Assert.Single(Records(Sora.News[Friends]))[StatusField] == $"{Presence.Offline}";
        }
    }

    [Fact]
    public void TheStationIsFollowedOneWayAndHasAnAutomaticReply()
    {
        var station = IdOf("ヨルナミ放送局");
        Ask(Sora, FRIEND_APPLY, station);
        Server.Now += TimeSpan.FromMinutes(1);
        Ask(Sora, FRIEND_PRAISE, station);
        Server.Now += TimeSpan.FromDays(1);

        var page = Ask(Sora, FRIENDINFO);
        var record = Assert.Single(Records(page.Update[Friends]));
        // Even a day after the like, no present has come back.
        Assert.Equal(("3", "0", 0), (record[TypeField], record[MutualField], PresentsOf(Sora)));
        Assert.StartsWith("おたより", (string?)page.Model["SYSTEM_INFO"]!["artistAutoreplyMessage"]![$"{station}"]);
    }

    [Fact]
    public void AFriendLikesBackAndLikesOnceOnEveryFurtherDay()
    {
        Befriend(Sora.PlayerId, IdOf("ミケ"));
        Ask(Sora, FRIEND_PRAISE_ALL);
        Server.Now += TimeSpan.FromSeconds(40);
        Assert.Equal(1, PresentsOf(Sora));

        Server.Now += TimeSpan.FromDays(3);
        // The like in return and one for each of three days make four, though Sora likes nobody
        // again.
        Assert.Equal(4, PresentsOf(Sora));
    }

    [Fact]
    public void ANewFriendOffersHerUnitAndThanksForALike()
    {
        Ask(Sora, FRIEND_APPLY, IdOf("ミケ"));
        // She accepts within 40 seconds; the rest leaves time for her greeting before the like is
        // sent.
        Server.Now += TimeSpan.FromSeconds(80);
        Ask(Sora, FRIEND_PRAISE_ALL);
        Server.Now += TimeSpan.FromSeconds(40);

        var lines = Server.Do(() => Server.Get<Database>().Rows<string>("SELECT text FROM private_lines ORDER BY id"));
        var unit = Server.Get<CoreTables>().NameOf(Server.Read(IdOf("ミケ"), cat => cat.Unit(cat.MainUnitId).MasterId));
        Assert.Collection(lines, hello => Assert.Contains(unit, hello), thanks => Assert.Contains("いいね", thanks));
    }

    [Fact]
    public void TwoApplyInTheFirstTenMinutesThenOneADayUpToTenFriends()
    {
        List<int> counts = [];
        for (var day = 0; day < 11; day++)
        {
            Server.Now += TimeSpan.FromMinutes(12);
            // ListOf returns a finished list, so agreeing does not disturb the loop over it.
            ListOf(Sora, Received).ForEach(name => Ask(Sora, FRIEND_AGREE_APPLY, IdOf(name)));
            counts.Add(ListOf(Sora, Friends).Count);
            Server.Now += TimeSpan.FromDays(1);
            LogInAgain();
        }

        // Two on the first day and one on each of the next eight make ten, and two more days add
        // nobody.
        Assert.Equal([2, 3, 4, 5, 6, 7, 8, 9, 10, 10, 10], counts);
    }

    [Fact]
    public void TheShyOneAppliesOnTheSecondDayAndWithdrawsAfterTwoMinutes()
    {
        Server.Now += TimeSpan.FromDays(1);
        LogInAgain();
        // Looks once a minute, so the number of sightings is the number of minutes that the
        // application stood.
        var minutesSeen = Enumerable.Range(0, 15).Count(_ =>
        {
            Server.Now += TimeSpan.FromMinutes(1);
            return ListOf(Sora, Received).Contains("片方の手袋");
        });

        Assert.Equal(2, minutesSeen);
    }
}
