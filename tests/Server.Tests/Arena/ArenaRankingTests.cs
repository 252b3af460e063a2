/*
 * Checks the places and pages of the weekly ranking and the mails that the week's end brings.
 * Points come from real fights, from rivals added with a number of wins, or straight from
 * ArenaRanking.Add under the number of the current week. Moving Server.Now to EndOfTheWeek closes
 * the week, and ArenaMail then reads what the player was sent. Place and points are asked for
 * through the same requests that a client uses.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

/// <summary>The arena's weekly ranking, and the rewards that it brings when the week ends.</summary>
public sealed class ArenaRankingTests : ArenaTest
{
    [Fact]
    public void TheFiftyFirstStandsAloneOnTheSecondPage()
    {
        for (var number = 0; number < 50; number++) AddRival($"DJ{number}", wins: 1);
        // All 51 have 100 points, and the tie goes to whoever got there first. One second later
        // puts ソラ behind the other fifty.
        Server.Now += TimeSpan.FromSeconds(1);
        Fight(Won);

        var first = Page(0, 999);
        var own = Sora.Ask(ApiPaths.ARENA_QUERY_SELF_RANK).Answer;

        Assert.Equal((50, 51), (Rows(first).Count, (int)first["total"]!));
        // The page starts at index 50 and she is row 0 on it, while OwnPlace counts from 1 and
        // gives 51.
        Assert.Equal((50, 0), ((int)own["rankStartIndex"]!, (int)own["selfIndex"]!));
        var row = Assert.Single(Rows(own));
        Assert.Equal(("ソラ", 2, 100), ((string)row["name"]!, (int)row["arenaClass"]!, (int)row["point"]!));
        Assert.Equal(Now, (long)row["completeTime"]!);
        Assert.Equal((51, 100), OwnPlace());
    }

    [Fact]
    public void WhoHasNotFoughtHasNoPlaceAndAPageThatIsGoneBecomesTheFirst()
    {
        AddRival("ユウキ", wins: 1);

        var own = Sora.Ask(ApiPaths.ARENA_QUERY_SELF_RANK).Answer;
        var gone = Page(50, 50);

        Assert.Equal((0, -1), (Rows(own).Count, (int)own["selfIndex"]!));
        Assert.Equal((0, 0), OwnPlace());
        // Only one player is ranked, so a page from index 50 doesn't exist and the first one is
        // sent. A negative start is refused instead.
        Assert.Equal((0, 1), ((int)gone["rankStartIndex"]!, Rows(gone).Count));
        Assert.Equal(ApiInfoCode.BadRequest, (string)Page(-1, 5)["code"]!);
    }

    [Theory]
    [InlineData(8, 5000, 0, "79-0-500|30-30006-1|79-0-1000|30-30006-2")]
    [InlineData(8, 5000, 3, "79-0-300|30-30021-1|79-0-500|30-30021-1")]
    [InlineData(2, 499, 0, "67-0-300|64-0-10000")]
    [InlineData(3, 10, 0, "79-0-100|64-0-50000")]
    [InlineData(1, 10, 0, "")]
    public void TheWeeksEndMailsTheBestTierOfBothTables(int arenaClass, int points, int betterRivals, string reward)
    {
        // Sixty wins each put these rivals above 5000 points, so three of them make the player
        // fourth.
        for (var number = 0; number < betterRivals; number++) AddRival($"DJ{number}", wins: 60);
        Change(player =>
        {
            player.Set(new ArenaRecord { Class = arenaClass });
            // Points go straight into the ranking and the class is set apart from them, so a row
            // can pair any class with any points.
            Server.Get<ArenaRanking>().Add(ArenaWeek.NumberOf(Now), player, points);
        });

        Server.Now = EndOfTheWeek;

        // Each entry of the reward is a mail of its own, in this order. The last row brings none,
        // even for first place.
        Assert.Equal(Gift.Parse(reward), ArenaMail().Select(mail => mail.Gift));
        Assert.All(ArenaMail(), mail => Assert.Contains($"{betterRivals + 1}位", mail.Letter.Text));
    }

    [Fact]
    public void ANewWeekStartsThePointsAnewKeepsTheClassAndPaysOnceThoughTheServerWasOff()
    {
        Fight(Won);
        Server.Kill();
        // The week ends while the server is off, so the rewards have to be made up for after the
        // start. The later restart and login must not send them again.
        Server.Now = EndOfTheWeek.AddDays(1);
        Server.Start();

        var log = LogInAgain().Update["arenaLog"]!;
        Server.Restart();
        LogInAgain();

        Assert.Equal((2, 0), ((int)log["arenaClass"]!, (int)log["cycleWin"]!));
        Assert.Equal(((0, 0), 0, 2), (OwnPlace(), (int)Page(0, 49)["total"]!, ArenaMail().Count));
    }

    [Fact]
    public void AWeekThatAWrongClockHasEndedBringsAtItsTrueEndOnlyWhatIsMore()
    {
        Score(100);
        // The clock runs ahead: the week is closed with 100 points and paid, and the next score
        // counts for the following week.
        Server.Now = EndOfTheWeek;
        Score(499);
        Server.Now = EndOfTheWeek.AddDays(-1);
        Assert.Equal((1, 100), OwnPlace());
        // Back in the first week, 100 + 1400 = 1500 points. Its second end adds two mails to the
        // two already sent, and the 499 points of the following week stay as they were.
        Score(1400);

        Server.Now = EndOfTheWeek;
        Assert.Equal(Gift.Parse("67-0-300|64-0-10000|79-0-150|64-0-90000"), ArenaMail().Select(mail => mail.Gift));
        Assert.Equal((1, 499), OwnPlace());

        void Score(int points) =>
            Change(player => Server.Get<ArenaRanking>().Add(ArenaWeek.NumberOf(Now), player, points));
    }

    private static List<JsonNode> Rows(JsonNode answer) =>
        [.. answer["players"]!.AsArray().Select(row => JsonNode.Parse((string)row!)!)];

    private JsonNode Page(int start, int end) => Sora.Ask(ApiPaths.ARENA_QUERY_RANK, new { start, end }).Answer;

    // The player's place, from 1, and points; both are 0 for somebody who hasn't fought this week.
    private (int Place, int Points) OwnPlace()
    {
        var answer = Sora.Ask(ApiPaths.ARENA_CHECK_SELF_RANK).Answer;
        return ((int)answer["index"]!, (int)answer["sumExp"]!);
    }

    /// <summary>
    /// Chosen by title, so that other mail in the box doesn't disturb the counts.
    /// </summary>
    private List<Mail> ArenaMail() =>
        Read(player => player.State<MailBox>().Mails.FindAll(mail => mail.Letter.Title.Contains("アリーナ")));
}
