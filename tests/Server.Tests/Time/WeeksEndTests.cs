/*
 * Lets a week end under bad conditions and checks the mails with its rewards. The constructor runs
 * before each test and brings the player to Sunday evening with a blow against a raid boss and a
 * won arena match. The tests then go on to Monday by way of a full disk, a restart or a wrong
 * year. RequireAllOnce checks that the arena's and the guild's rewards have come and that later
 * weeks add none, and Mailed collects the gifts it compares.
 */
using static Yorunami.Protocol.ApiInfoCode;

namespace Yorunami.Server.Tests;

/// <summary>
/// The rewards of a week come by mail once, even if the clock is set or the disk is full when the week ends on a Sunday evening.
/// </summary>
public sealed class WeeksEndTests : GuildTest
{
    private static readonly DateTimeOffset Sunday = DateTimeOffset.Parse("2026-05-31 20:00 +09:00");
    /// <summary>
    /// 10:00 on Monday, after the arena's week has ended on Sunday at 22:00 and the event week at
    /// 04:00. It must stand below Sunday, because static fields are set in the order of the text.
    /// </summary>
    private static readonly DateTimeOffset Monday = Sunday.AddHours(14);

    public WeeksEndTests()
    {
        Server.Now = Sunday;
        LogInAgain();
        Change(player =>
        {
            var boss = Server.Get<Raids>().Discover(player.Id);
            // The most HP of any kind, so that one blow is enough whichever boss was discovered.
            var mostHp = Server.Get<RaidTables>().Kinds.Values.Max(kind => kind.Hp);
            Server.Get<Bosses>().NoteBegun(boss, player.Id, until: 0);
            Server.Get<Raids>().Strike(player.Id, boss, mostHp, Now);
            Server.Get<Arena>().Settle(player, isWon: true);
        });
    }

    [Fact]
    public void AFullDiskOnlyDelaysIt()
    {
        Server.LeaveRoom(0);
        // Goes on to midnight, two hours past the end of the arena's week.
        Server.Advance(TimeSpan.FromHours(4));
        Assert.Empty(Mailed("アリーナの集計で1位"));
        Server.LeaveRoom();
        // 03:55 on Monday, five minutes before the event week ends. The guild is told to disband,
        // and the disk is full again before that takes effect.
        Server.Now = Monday.AddHours(-6).AddMinutes(-5);
        Ask(Sora, ApiPaths.GUILD_DISBAND_GUILD);
        Server.LeaveRoom(0);
        Server.Now = Monday;
        // A request must still be answered while the work that is due cannot be stored, and the
        // guild keeps its members until then.
        Assert.Equal(SUCCESS, NextReply().Code);
        Assert.NotEmpty(Members());
        Server.LeaveRoom();
        Server.Advance(TimeSpan.FromMinutes(1));

        Assert.Empty(Members());
        RequireAllOnce();
        // The failures are logged, but the upper bound keeps retries on a full disk from flooding
        // the log.
        Assert.InRange(Server.Log.Errors.Count, 1, 200);
        Server.Log.Errors.Clear();
    }

    [Fact]
    public void AClockThatIsSetBackBeforeAMissedEndIsCaughtUpOnMovesItNowhere()
    {
        Server.Kill();
        Server.Now = Monday;
        Server.Start();
        // The server has started after the missed end, and the clock goes back before anyone logs
        // in.
        Server.Now -= TimeSpan.FromMinutes(2);
        LogInAgain();

        RequireAllOnce();
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 0)]
    [InlineData(true, 20)]
    public void AClockFromBeforeTheGameMovesItNowhere(bool isOff, int daysPassedOver)
    {
        if (isOff) Server.Kill();
        // Years before the game began, so this time is not believed and must not move the week's
        // end.
        Server.Now = DateTimeOffset.Parse("2020-01-01 00:00 +09:00");
        Server.Start();
        LogInAgain();
        Server.Now += TimeSpan.FromMinutes(5);
        if (isOff) Server.Kill();
        Server.Now = Monday.AddDays(daysPassedOver);
        Server.Start();
        LogInAgain();

        var waiting = Read(player => player.State<MailBox>().Waiting(MailKind.Player, Now).ToList());
        Assert.Equal(4, waiting.Count(mail => mail.Letter.Text.Contains("1位")));
        RequireAllOnce();
    }

    [Fact]
    public void AWeekIsPaidByItsOwnClassThoughItIsPaidLate()
    {
        // Without its booking the week is not paid on Sunday. The player then gets another class
        // and wins in the new week, and the late payment after the restart must still go by the
        // class of the old one.
        Server.Do(() => Server.Get<Agenda>().Cancel<ArenaWeekEnd>());
        Server.Now = Monday;
        Change(player =>
        {
            player.State<ArenaRecord>().Class = 8;
            Server.Get<Arena>().Settle(player, isWon: true);
        });
        Server.Restart();
        LogInAgain();

        Assert.Equal(Gift.Parse("67-0-300|64-0-10000"), Mailed("アリーナの集計で1位"));
    }

    [Fact]
    public void AGuildThatEndsLaterLeavesThePlacesOfAPaidWeekAsTheyWere()
    {
        Found(Kaze, "朝の凪");
        Server.Change(Kaze.PlayerId, player =>
        {
            Server.Get<Raids>().Discover(player.Id);
            // One point puts this guild second, behind the one whose member struck the boss.
            Server.Get<RaidScores>().CreditGuild(Server.Get<Raids>().RequireGuild(player.Id), 1);
        });
        Server.Now = Monday;
        Ask(Sora, ApiPaths.GUILD_DISBAND_GUILD);
        Server.Now += TimeSpan.FromHours(1);
        // A month ahead and back again must neither pay the week twice nor move the second guild
        // up to the first place that has become free.
        Server.Now += TimeSpan.FromDays(30);
        Server.Now -= TimeSpan.FromDays(30);
        Server.Now += TimeSpan.FromDays(7);

        Assert.Equal(Server.Get<RaidTables>().RewardOfPlace(2), Mailed("ギルドは", Kaze));
    }

    [Fact]
    public void AGuildThatHasEndedByAWrongClockHasNoPlaceWhenItsWeekGoesOn()
    {
        Server.Now += TimeSpan.FromDays(3);
        Ask(Sora, ApiPaths.GUILD_DISBAND_GUILD);
        Server.Now += TimeSpan.FromHours(1);
        // Back on Sunday at 21:00, when the old week is still open. The guild stays disbanded
        // although that happened later by the wrong clock, so the ranking is empty.
        Server.Now -= TimeSpan.FromDays(3);
        LogInAgain();

        Assert.Empty(Sora.Demand(ApiPaths.RaidEventRank, new { start = 0, end = 10 }).Answer["result"]!["jsons"]!.AsArray());
    }

    // Checks that the week's rewards are there, and that another week brings no second ones.
    private void RequireAllOnce()
    {
        // Mailed returns the gifts of all matching mails, so a second payment would make the lists
        // longer and fail the second round.
        for (var week = 0; week < 2; week++)
        {
            Assert.Equal(Gift.Parse("67-0-300|64-0-10000"), Mailed("アリーナの集計で1位"));
            Assert.Equal(Server.Get<RaidTables>().RewardOfPlace(1), Mailed("ギルドは1位"));
            Server.Now += TimeSpan.FromDays(7);
        }
    }

    // The gifts in the player's mails whose texts contain these words.
    private List<Gift> Mailed(string words, BareClient? to = null) => Server.Read((to ?? Sora).PlayerId, player =>
        player.State<MailBox>().Mails.Where(mail => mail.Letter.Text.Contains(words)).Select(mail => mail.Gift).ToList());
}
