/*
 * Checks which banners a player is sent at login or after a gacha draw, and which notices the home
 * screen lists. The banner tests set the clock or the player first and then read advertisementList
 * from the update of a reply, where the order of the banners counts too.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

/// <summary>The banners and notices of the home screen.</summary>
public sealed class HomeTests : ServerTest
{
    /// <summary>
    /// The pageJumpType of a banner that leads to the arena.
    /// </summary>
    private const int ToTheArena = 13;

    /// <summary>
    /// The player starts on Wednesday the 1st at 19:00, so banner 1 ends 72 hours later to the
    /// minute. Banner 5 ends with the seventh game day, at 04:00 on the 8th. Of 6, 7 and 8 one is
    /// shown at a time: 8 on Saturday, 6 on Sunday, 7 on the weekdays tried here.
    /// </summary>
    [Theory]
    [InlineData("2026-04-04T03:59", "1 2 3 4 5 7 9 10")] // Saturday by the calendar, but still the game day of Friday
    [InlineData("2026-04-04T18:59", "1 2 3 4 5 8 9 10")] // the last minute of the first 72 hours
    [InlineData("2026-04-04T19:00", "2 3 4 5 8 9 10")]
    [InlineData("2026-04-05T12:00", "2 3 4 5 6 9 10")]
    [InlineData("2026-04-08T03:59", "2 3 4 5 7 9 10")]
    [InlineData("2026-04-08T04:00", "2 3 4 7 9 10")]
    [InlineData("2099-12-31T12:00", "2 3 4 7 9 10")]
    public void TheLoginBringsTheBannersOfTheGameDay(string japaneseTime, string expected)
    {
        Server.Now = DateTimeOffset.Parse(japaneseTime + "+09:00", CultureInfo.InvariantCulture);
        Assert.Equal(expected, string.Join(' ', BannersAtLogin().Select(banner => banner["id"])));
    }

    [Theory]
    [InlineData(5, false)]
    [InlineData(6, true)]
    public void TheArenaIsAdvertisedToThoseWhoMayEnter(int rank, bool isAdvertised)
    {
        Change(player => player.Rank = rank);
        Assert.Equal(isAdvertised, BannersAtLogin().Any(banner => (int)banner["pageJumpType"]! == ToTheArena));
    }

    [Fact]
    public void TheStartGachaIsAdvertisedUntilItsLastDraw()
    {
        // Crystals for the three draws of the loop.
        Change(player => player.FreeCrystals = 450);
        for (var left = 2; left >= 0; left--)
        {
            var banners = Sora.Ask(ApiPaths.GACHA_REQUEST, new { gachaId = 3 }).Update["advertisementList"]!.AsArray();
            // The reply to the draw itself brings the new list, so banner 1 vanishes with the
            // third draw and without another login.
            Assert.Equal(left > 0, banners.Any(banner => (int)banner!["id"]! == 1));
        }
    }

    [Fact]
    public void TheNoticesAreListedWithTheWelcomeLast() =>
        Assert.Equal("2,3,4,5,1", (string)Sora.Ask(ApiPaths.MYPAGE_INFO_MSG).Answer["webViewIds"]!);

    private IEnumerable<JsonNode> BannersAtLogin() => LogInAgain().Update["advertisementList"]!.AsArray()!;
}
