/*
 * Moves the machine's clock to a wrong time and back and checks that stored times follow.
 * Server.Now is the clock that the tests set, while GameClock is the one the game goes by, and the
 * two may differ for a time. Jump sets the clock either under a running server or between a kill
 * and a start, since both ways must end alike. Most tests prepare something with a time in it, let
 * the player act by the wrong clock, and look at what is left once it is right.
 */
namespace Yorunami.Server.Tests;

/// <summary>The clock was wrong for a while and is put right. Nothing may be lost, held back or given twice by that.</summary>
public sealed class SetBackTests() : ServerTest(Townspeople.Lively)
{
    private const long Hour = 3_600_000;

    private static readonly TimeSpan Day = TimeSpan.FromDays(1);

    private Energies Energies => Server.Get<Energies>();

    [Theory]
    [InlineData(9, false)]
    [InlineData(9, true)]
    [InlineData(24, true)]
    [InlineData(30 * 24, true)]
    public void AClockThatRanAheadHoldsNothingBackAndHasCostNothing(int hours, bool isKilledBetween)
    {
        Change(player =>
        {
            // The letter and the boost of one day are from before the jump. By a clock 30 days
            // ahead the boost has long ended, yet it must be back afterwards.
            Server.Get<PostOffice>().Send(player, new Letter("前", "前"), [Gift.Gold(5)]);
            player.GoldBoostEnd = Now + (long)Day.TotalMilliseconds;
        });
        var kai = Join("カイ").PlayerId;
        Server.Do(() => Server.Get<ApplicationStore>().Add(Sora.PlayerId, kai));
        var townspeople = Server.Do(() => Server.Get<Town>().All.Select(each => each.Id).ToList());

        // The player does several things while the clock is ahead.
        Jump(TimeSpan.FromHours(hours), isKilledBetween);
        LogInAgain();
        // Stores a time that lies in the future once the clock is right again. If it stayed there,
        // no stamina would come back for as long as the clock had been ahead.
        Change(player => Energies.Spend(player, EnergyKind.Stamina, Energies.PointsOf(player, EnergyKind.Stamina)));
        Server.Do(() => Server.Get<Friendships>().Befriend(Sora.PlayerId, townspeople[0]));
        Server.Do(() => Server.Get<Friendships>().NoteLike(Sora.PlayerId, townspeople[0]));
        // Ten minutes of waiting, of which five pass by the wrong clock. If this time did not go
        // back too, the wait would last up to 30 days more.
        Change(player => player.State<GuildWait>().Until = Now + 600_000);
        Server.Do(() => Server.Get<ApplicationStore>().Add(kai, townspeople[1]));
        Server.Now += TimeSpan.FromMinutes(5);
        Jump(TimeSpan.FromHours(-hours), isKilledBetween);

        var answer = LogInAgain();
        // The last login was made by the wrong clock and then by the right one, and must not stay
        // in the future.
        Assert.InRange((long)answer.Player["lastLogin"]!, Now - 1000, Now);
        Assert.Contains("前", TitlesOfMails());
        Assert.Contains(kai, Server.Do(() => Server.Get<ApplicationStore>().SentBy(Sora.PlayerId)));
        Assert.True(Read(player => player.GoldBoostEnd > Now + 20 * Hour));
        Server.Now += TimeSpan.FromMinutes(30);
        Assert.InRange(Read(player => Energies.PointsOf(player, EnergyKind.Stamina)), 9, 12);
        Assert.True(Read(player => player.State<GuildWait>().Until <= Now));

        // The next day must count as exactly one new login day, neither held back by the days
        // ahead nor counted twice.
        var days = Read(player => player.LoginDays);
        Server.Now += Day;
        LogInAgain();
        Assert.Equal(days + 1, Read(player => player.LoginDays));
        Assert.True(Server.Do(() => Server.Get<Friendships>().BondOf(Sora.PlayerId, townspeople[0])!.MayLike(Now)));
        // The booking must be for the end of the present week, not for one that was reached by the
        // wrong clock.
        Assert.Equal(GameCalendar.EndOf(Period.ArenaWeek, Now), Server.Do(() => Server.Get<Agenda>().DueOf<ArenaWeekEnd>()));
        // The townspeople must go on logging in and not wait until the wrong time has come.
        Assert.True(Server.Do(() => townspeople.Count(id => Server.Get<Cards>().Get(id).LastLogin > Now - 24 * Hour)) > 50);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(8)]
    public void DaysThatRivalsAndTheirGuildsWillLiveAgainHaveBroughtThemNothing(int days)
    {
        // A Thursday. Three days on is still the same week, while eight days on is past its end.
        Server.Now = DateTimeOffset.Parse("2026-06-04 12:00 +09:00");
        LogInAgain();
        var before = Points();
        Jump(days * Day, isKilledBetween: false);
        Server.Now += TimeSpan.FromMinutes(1);
        Jump(-days * Day, isKilledBetween: false);

        // Compares the sums of each board as a ratio, so 1,000 points may become 750 to 1,330.
        // Days lived by the wrong clock would add more if their points stayed.
        Assert.All(Points().Zip(before), points => Assert.InRange(points.First / points.Second, 0.75, 1.33));

        // Counts later weeks as well, so points left behind in a week that has not come yet would
        // show.
        List<double> Points() => Server.Do(() => Server.Get<Database>().Rows<double>(
            "SELECT sum(points) FROM scores WHERE board IN ('arena', 'raid-guild') AND period >= $1 GROUP BY board",
            GameCalendar.NumberOf(Period.EventWeek, Now)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnAFullDiskTheStoreFollowsAClockOnceThereIsRoom(bool isKilledBefore)
    {
        Server.Now += Day;
        LogInAgain();
        Change(player => Energies.Spend(player, EnergyKind.Stamina, Energies.PointsOf(player, EnergyKind.Stamina)));
        // With no room the stored times cannot be moved, so the clock goes back at a moment when
        // the store is unable to follow.
        Server.LeaveRoom(0);
        Server.Now -= Day;
        Server.Advance(TimeSpan.FromMinutes(5));
        // In one case the server also starts anew while the disk is full, and must still know that
        // it has to catch up.
        if (isKilledBefore) Server.Restart();
        Server.LeaveRoom();
        Server.Advance(TimeSpan.FromMinutes(30));

        Assert.Equal(Now, Server.Do(() => Server.Get<GameClock>().Now));
        Assert.InRange(Read(player => Energies.PointsOf(player, EnergyKind.Stamina)), 9, 13);
        Server.Log.Errors.Clear();
    }

    [Fact]
    public void AClockIsNotFollowedBeforeWhatWasStoredCanGoWithIt()
    {
        using var server = new TestServer(extras: typeof(Stumbling));
        server.Now += 30 * Day;
        using var player = new BareClient(server);
        player.Join();
        server.Get<Stumbling>().IsStumbling = true;
        server.Now -= 30 * Day;
        server.Advance(TimeSpan.FromMinutes(2));

        // While the feature fails, the game's clock stays where it was, at or after the player's
        // creation. If it went back alone, the player would have been created in the future.
        Assert.InRange(server.Do(() => server.Get<GameClock>().Now), Created(), long.MaxValue);
        Assert.DoesNotContain(server.Log.Warnings, warning => warning.Contains("set back"));

        server.Get<Stumbling>().IsStumbling = false;
        server.Advance(TimeSpan.FromMinutes(1));
        // The move is tried again without a restart, and the clock, the player's times and the
        // warning then come together.
        Assert.Equal(server.Now.ToUnixTimeMilliseconds(), server.Do(() => server.Get<GameClock>().Now));
        Assert.InRange(Created(), 0, server.Now.ToUnixTimeMilliseconds());
        Assert.Contains(server.Log.Warnings, warning => warning.Contains("set back"));

        long Created() => server.Read(player.PlayerId, each => each.Created);
    }

    [Fact]
    public void AClockThatWentAheadOnAFullDiskIsNotedOnceThereIsRoom()
    {
        // The clock goes ahead while nothing can be stored. The twenty seconds after there is room
        // again must be enough to note it, because the kill below leaves only what the store
        // holds.
        Server.LeaveRoom(0);
        Server.Now += 30 * Day;
        Server.LeaveRoom();
        Server.Now += TimeSpan.FromSeconds(20);
        LogInAgain();
        Jump(-30 * Day, isKilledBetween: true);
        LogInAgain();
        var days = Read(player => player.LoginDays);
        Server.Now += Day;
        LogInAgain();

        Assert.Equal(days + 1, Read(player => player.LoginDays));
        Server.Log.Errors.Clear();
    }

    [Fact]
    public void AClockThatWasAMonthBehindForAWhileCostsNoMailNoBoostAndNoTakeOverCode()
    {
        Change(player =>
        {
            Server.Get<PostOffice>().Send(player, new Letter("前", "前"), [Gift.Gold(5)]);
            player.GoldBoostEnd = Now + (long)Day.TotalMilliseconds;
        });
        var code = $"{Sora.Demand(ApiPaths.CREATE_CHANGE_MOBILE_LEADCODE, new { leadPass = "pass" }).Answer["record"]}";
        // The other direction: the clock is behind first and then jumps forward to the right time.
        // If stored times went back by 30 days and stayed there, the boost's end would lie 29 days
        // in the past.
        Server.Now -= 30 * Day;
        LogInAgain();
        Server.Now += 30 * Day;
        LogInAgain();

        Assert.Contains("前", TitlesOfMails());
        Assert.True(Read(player => player.GoldBoostEnd > Now));
        Assert.Equal(code, $"{Sora.Ask(ApiPaths.GET_CHANGE_MOBILE_LEADCODE).Answer["record"]}");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AClockFromBeforeTheGameIsNotBelievedAndMakesNobodyOlder(bool isKilledBetween)
    {
        var began = Now;
        var away = 20 * Day;
        var wrong = Server.Now - new DateTimeOffset(1999, 5, 5, 12, 0, 0, TimeSpan.Zero);
        Jump(-wrong, isKilledBetween);
        using var beginner = Join("ミナト");
        Server.Change(beginner.PlayerId, player =>
        {
            Server.Get<PostOffice>().Send(player, new Letter("前", "前"), [Gift.Gold(5)]);
            player.GoldBoostEnd = Server.Get<GameClock>().After(Day);
            Server.Get<Arena>().Settle(player, isWon: true);
            Energies.Spend(player, EnergyKind.Stamina, Energies.PointsOf(player, EnergyKind.Stamina));
        });
        Server.Now += TimeSpan.FromMinutes(5);
        // The game does not take over the year 1999 but goes on from the last time it knew, so
        // only the minutes that really passed are counted.
        Assert.InRange(Server.Do(() => Server.Get<GameClock>().Now - began) / 60_000, 5, 7);
        // Puts the clock right and lets 20 days pass in the same step.
        Jump(wrong + away, isKilledBetween);

        LogInAgain();
        // The beginner joined by the wrong clock, so those 20 days are not counted for them, and
        // their boost and mails are still fresh. Sora was there before and does age by them.
        Assert.InRange(AgeOf(beginner).TotalMinutes, 4, 7);
        Assert.InRange(AgeOf(Sora).TotalDays, 20, 21);
        Assert.True(Server.Read(beginner.PlayerId, player => Energies.IsFull(player, EnergyKind.Stamina)));
        Assert.True(Server.Read(beginner.PlayerId, player => player.GoldBoostEnd > Now + 20 * Hour));
        Assert.Equal(4, Server.Read(beginner.PlayerId, player => player.State<MailBox>().Waiting(MailKind.Player, Now).Count()));

        // A leap forward from a right clock is believed, so the beginner now ages by the full
        // year.
        Jump(365 * Day, isKilledBetween);
        LogInAgain();
        Assert.InRange(AgeOf(beginner).TotalDays, 365, 366);

        TimeSpan AgeOf(BareClient client) =>
            TimeSpan.FromMilliseconds(Now - Server.Read(client.PlayerId, player => player.Created));
    }

    [Fact]
    public void APlayerOfAnEarlierGameWhoBeganInAWrongYearIsAsNewAsBefore()
    {
        var sixYears = 6 * 365 * 24 * Hour;
        Change(player => Server.Get<PostOffice>().Send(player, new Letter("前", "前"), [Gift.Gold(5)]));
        Server.Do(() =>
        {
            // The negative span moves the stored times back by six years. The clock's latest time
            // is set to match, so that the store looks as if it had been written in that year.
            Server.Get<StoredTimes>().MoveForward(since: 0, -sixYears);
            Server.Get<Database>().Execute("UPDATE clock SET latest = $1", Now - sixYears);
        });
        Server.Restart();
        LogInAgain();

        Assert.InRange(Now - Read(player => player.Created), 0, 60_000);
        Assert.Contains("前", TitlesOfMails());
    }

    // Sets the clock, while the server runs or between two of its starts.
    private void Jump(TimeSpan by, bool isKilledBetween)
    {
        // The clock is changed while the server is down, so it can only notice the change at its
        // start from what is stored.
        if (isKilledBetween) Server.Kill();
        Server.Now += by;
        if (isKilledBetween) Server.Start();
    }

    private List<string> TitlesOfMails() =>
        Read(player => player.State<MailBox>().Waiting(MailKind.Player, Now).Select(mail => mail.Letter.Title).ToList());

    // A feature that can fail to go back with the clock.
    private sealed class Stumbling : Feature
    {
        public bool IsStumbling { get; set; }

        public override void OnClockSetBack()
        {
            // Makes the step back fail as a whole, since the clock may only follow when what was
            // stored goes with it.
            if (IsStumbling) throw new InvalidOperationException("stumbled");
        }
    }
}
