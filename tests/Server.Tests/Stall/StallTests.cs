/*
 * Checks first the reckoning of the hours by itself, then the stall as a guest meets it, with
 * Query to see the gift and Receive to take it. The stall answers NotNow until OpenTheStall has
 * given the player the quest progress it asks for.
 */
namespace Yorunami.Server.Tests;

/// <summary>
/// The night stall, which has a gift for each of three times of the day. The clock starts at 19:00, in the last of them.
/// </summary>
public sealed class StallTests : ServerTest
{
    [Theory]
    [InlineData("01 13:00", "01 14:00", false, "01 18:00")]
    [InlineData("01 13:00", "01 18:00", true, "02 05:00")]
    [InlineData("01 19:00", "02 04:00", false, "02 05:00")]
    [InlineData("01 17:00", "02 04:00", true, "02 05:00")]
    [InlineData("01 19:00", "03 04:00", true, "03 05:00")]
    [InlineData("02 04:00", "02 05:00", true, "02 12:00")]
    [InlineData("02 06:00", "01 19:00", false, "02 05:00")]
    public void AGiftIsDueOnceBetweenTwoHours(string last, string now, bool isDue, string next)
    {
        // Minutes after midnight: 05:00, 12:00 and 18:00. A gift is due once one of them has
        // passed since the last, so 13:00 to 18:00 is due, but 19:00 to 04:00 is not. A last time
        // later than now, as after a clock set back, makes none due.
        var hours = new StallHours([300, 720, 1080]);
        Assert.Equal((isDue, At(next)), (hours.IsDue(At(last), At(now)), hours.NextAfter(At(now))));

        static DateTime At(string time) => DateTime.Parse("2026-04-" + time, System.Globalization.CultureInfo.InvariantCulture);
    }

    [Fact]
    public void EachHourHasItsGiftAndItsScenesInTurn()
    {
        Assert.Equal(ApiInfoCode.NotNow, Query().Code);
        OpenTheStall();
        List<string> visits = [];
        // From 19:00 this leads to 19:00, 05:00, 12:00, 18:00, 18:00 a day later, and 02:00 two
        // nights on, which still belongs to the evening. The evening's scenes go on from 2 to 3
        // and back to 1.
        foreach (var hoursLater in (int[])[0, 10, 7, 6, 24, 32])
        {
            Server.Now += TimeSpan.FromHours(hoursLater);
            var offer = Query().Answer["gaybar"]!;
            var received = Receive((int)offer["gaybarId"]!);
            // JSON nodes are compared as text, because Assert.Equal would not find two separate
            // objects equal by reference.
            Assert.Equal($"{offer}", $"{received.Answer["gaybar"]}");
            Assert.Equal(Now, (long)received.Player["gaybarReceiveTime"]!);
            Assert.Equal((ApiInfoCode.Gone, ApiInfoCode.Gone), (Query().Code, Receive((int)offer["gaybarId"]!).Code));
            visits.Add($"{offer["novraReceive"]} {offer["resType"]}");
        }

        Assert.Equal(["stall_first 79", "stall_1_1 61", "stall_2_1 64", "stall_3_2 79", "stall_3_3 79", "stall_3_1 79"], visits);
    }

    [Fact]
    public void TheGiftIsThatOfTheHourWhicheverTheGuestNames()
    {
        OpenTheStall();
        var (gold, crystals) = Read(player => (player.Gold, player.FreeCrystals));
        Assert.Equal(ApiInfoCode.BadRequest, Receive(99).Code);
        // It is evening, so the 20 crystals come although another gift is named. The unknown id
        // before didn't use the visit up.
        Receive(gaybarId: 2);
        Assert.Equal((gold, crystals + 20), Read(player => (player.Gold, player.FreeCrystals)));
    }

    private void OpenTheStall() => Change(player => player.Progress.Add(new QuestProgress { QuestId = 110410 }));

    // Asks which gift waits.
    private Reply Query() => Sora.Ask(ApiPaths.PLAYER_GET_GAYBAR_NOVRA);

    private Reply Receive(int gaybarId) => Sora.Ask(ApiPaths.PLAYER_RECEIVE_GAYBAR, new { gaybarId });
}
