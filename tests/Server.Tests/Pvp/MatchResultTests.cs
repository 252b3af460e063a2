/*
 * Plays live matches to their end and checks which result is booked for a player, what it pays and
 * what the next login tells. A test starts through a Begin helper of PvpTest, lets players report,
 * leave or lose a line, moves the clock with Wait, and then reads the stored counts and medals.
 * Among four persons the reports decide, while with townspeople a scripted seat can give a verdict
 * too. Main and Pvp are separate lines of a player and can be closed one without the other. The
 * last tests play nothing and book results straight into PvpRecords, to check the weekly mails and
 * the camps' reward.
 */
namespace Yorunami.Server.Tests;

/// <summary>
/// How a live match is counted and paid, whoever reports it, leaves it or loses the line. Counts are wins, defeats and draws.
/// </summary>
public sealed class MatchResultTests() : PvpTest(Townspeople.Still)
{
    [Fact]
    public void AmongPersonsTheFirstReportDecidesAndEachIsBookedOnce()
    {
        var four = Begin(FindFour());
        Array.ForEach(four, each => each.Say(ApiPaths.PVP_BATTLE_FINISH));
        var first = Me.End(isWin: true);
        four[2].End(isWin: false);
        // Contradicts the first report, in which the other side won. It is booked as a draw with
        // 10 medals, not as a victory with 30.
        four[3].End(isWin: true);
        // A repeated report gets the first answer again, even with the opposite result, so a game
        // can resend without changing anything.
        Assert.Equal(first.Answer.ToJsonString(), Me.End(isWin: false).Answer.ToJsonString());
        Assert.Equal((0, 0, 0), CountsOf(four[1].Id));

        // The partner never reports.
        Wait(14 * 60);
        // By now the match is gone and the late report finds no battle, but the partner has the
        // victory and the 30 medals from the first report.
        Assert.Equal(ApiInfoCode.NoBattle, four[1].End(isWin: true).Code);
        Assert.Equal([(1, 0, 0), (1, 0, 0), (0, 1, 0), (0, 0, 1)], four.Select(each => CountsOf(each.Id)));
        Assert.Equal([30, 30, 10, 10], four.Select(MedalsOf));
        Assert.Equal(10, (int)first.Player["winPt"]!);
        Merit[] merits = [Merit.TeamMatchFought, Merit.TeamMatchWon, Merit.UnionSkillUsed];
        // Me has reported twice, yet the match counts as fought once and won once.
        Assert.Equal([1, 1, 2], Read(player => Array.ConvertAll(merits, merit => Merits.Total(player, merit))));
    }

    /// <summary>The server keeps a match's result for minutes. Its ticks must cost nothing in that time.</summary>
    [Fact]
    public void ADecidedMatchAllocatesNothingMore()
    {
        foreach (var each in Begin(FindFour())) each.End(isWin: each.Id == Me.Id);
        // Lets the work that follows the four reports finish, so that the ten seconds measured
        // below hold nothing but idle ticks.
        Wait(20);
        // The counter covers the current thread alone, so only ticks that run on it inside Wait
        // are measured.
        var before = GC.GetAllocatedBytesForCurrentThread();
        Wait(10);

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>One player's report decides for all, since the others may never send theirs.</summary>
    [Theory]
    [InlineData(false, 1, 0, 30)]
    [InlineData(true, 0, 1, 10)]
    public void AmongPersonsADefeatIsTheOthersVictoryAndADrawIsOneForAll(bool isTie, int wins, int draws, int medals)
    {
        var four = Begin(FindFour());
        Array.ForEach(four, each => each.Say(ApiPaths.PVP_BATTLE_FINISH));
        // A defeat and a draw both pay the reporter 10, so the coins are the same in the two
        // cases. The counts below tell them apart.
        Assert.Equal(10, (int)Me.End(isWin: false, isTie).Answer["pvpResult"]!["pvpCoin"]!);
        // The other three send no report. Their results must be booked by the server within these
        // 16 seconds.
        Wait(16);

        Assert.Equal(isTie ? [(0, 0, 1), (0, 0, 1)] : [(0, 1, 0), (0, 1, 0)], four[..2].Select(each => CountsOf(each.Id)));
        Assert.All(four[2..], each => Assert.Equal(((wins, 0, draws), medals), (CountsOf(each.Id), MedalsOf(each))));
        Assert.DoesNotContain(Server.Log.Warnings, line => line.Contains("contradicts"));
    }

    [Theory]
    [InlineData(false, 16)]
    [InlineData(true, 0.1)]
    public void AWinWhoseReportIsLostCountsAllTheSame(bool quits, double seconds)
    {
        BeginWithTownspeople();
        // The first seat is the partner's and the second belongs to the other side, so its Lost
        // means a victory for Me.
        Seats.Lent[1].Verdict = (5, SeatWordKind.Lost);
        Me.Say(ApiPaths.PVP_BATTLE_FINISH);
        Wait(0.1);
        if (quits) Me.Main.Dispose();
        // Once the main line is closed, 0.1 seconds are enough for the match to be counted. While
        // it stays open, the server may still wait for the report, so that case allows 16.
        Wait(seconds);

        Assert.Equal(((1, 0, 0), 30), (CountsOf(Me.Id), MedalsOf(Me)));
    }

    [Theory]
    [InlineData(true, 30)]
    [InlineData(false, 10)]
    public void AReportCountsOnceFromTheBattlesBeginningOnAlsoAfterAKill(bool isWin, int medals)
    {
        var four = FindFour();
        // Finding opponents is not enough: until the match has begun there is nothing to report
        // on.
        Assert.Equal(ApiInfoCode.NoBattle, Me.End(isWin: true).Code);
        Begin(four);
        Server.Restart();

        // Naming the match by its key shows that the game still knows it and can report. The login
        // therefore doesn't declare it broken off, and the report below is still accepted.
        Assert.Null(LogInAgain(fight: Me.Key).Update["lastFight"]);
        Assert.Equal(medals, (int)Me.End(isWin, isDraw: !isWin, Sora).Answer["pvpResult"]!["pvpCoin"]!);
        // Unlike a repeated report to a server that has kept the match, this one gets NoBattle.
        // After the restart, the one accepted report has used the match up.
        Assert.Equal(ApiInfoCode.NoBattle, Me.End(isWin, isDraw: !isWin, Sora).Code);
        // After the restart a report counts for its sender alone, so the other three stay at zero.
        Assert.Equal([isWin ? (1, 0, 0) : (0, 0, 1), (0, 0, 0), (0, 0, 0), (0, 0, 0)], four.Select(each => CountsOf(each.Id)));
        Assert.Null(LogInAgain().Update["lastFight"]);
    }

    /// <summary>
    /// The server waits for a report for a while, and then counts the match by itself. With a full disk it can't do that either.
    /// </summary>
    [Theory]
    [InlineData(0.5)]
    [InlineData(20)]
    public void AReportThatCouldNotBeStoredCountsWhenItComesAgain(double seconds)
    {
        BeginWithTownspeople();
        Seats.Lent[1].Verdict = (5, SeatWordKind.Lost);
        // With no room left, the report must fail openly and book nothing, so that the game knows
        // to send it again.
        Server.LeaveRoom(0);
        Assert.Equal(ApiInfoCode.ServerFailure, Me.End(isWin: true).Code);
        // Half a second falls within the time in which the server waits for reports. After 20
        // seconds it has already tried to count the match itself, and that must not use up the
        // result either.
        Wait(seconds);

        Server.LeaveRoom();
        Assert.Equal(30, (int)Me.End(isWin: true).Answer["pvpResult"]!["pvpCoin"]!);
        Assert.Equal(((1, 0, 0), 30), (CountsOf(Me.Id), MedalsOf(Me)));
        Assert.Equal(2, Read(player => Merits.Total(player, Merit.UnionSkillUsed)));
        // Errors logged because of the full disk are expected here.
        Server.Log.Errors.Clear();
    }

    /// <summary>The player is told a result only once it is recorded. So nothing that they were told can be lost.</summary>
    [Fact]
    public void AReportThatWaitsForTheOthersIsNotAnsweredAndCountsAfterAKill()
    {
        BeginWithAPersonAndTownspeople();
        // With townspeople in the match a draw is not taken at once, unlike among four persons,
        // where the first report settles it.
        Assert.Equal(ApiInfoCode.MatchUndecided, Me.End(isWin: false, isDraw: true).Code);
        Server.Restart();

        // The restart has ended the wait for the others. With the key given at login, the same
        // report is now accepted alone.
        Assert.Null(LogInAgain(fight: Me.Key).Update["lastFight"]);
        Assert.Equal(2, (int)Me.End(isWin: false, isDraw: true, Sora).Answer["pvpResult"]!["winTag"]!);
        Assert.Equal(((0, 0, 1), 10), (CountsOf(Me.Id), MedalsOf(Me)));
    }

    /// <summary>If the line ends with a player's last blow, the others may never hear of it, and fight on.</summary>
    [Theory]
    [InlineData(true, ApiInfoCode.SUCCESS, 1, 0, 30)]
    [InlineData(false, ApiInfoCode.MatchForfeited, 0, 1, 0)]
    public void WhoseLineEndsWithTheLastBlowHasWonOnlyIfTheOthersHaveSeenItToo(
        bool haveSeenIt, string code, int wins, int defeats, int medals)
    {
        var four = Begin(FindFour());
        Me.Pvp.Dispose();
        // With its own line gone, a claim of victory is neither believed nor refused until the
        // others show how the match went on.
        Assert.Equal(ApiInfoCode.MatchUndecided, Me.End(isWin: true).Code);
        four[1].Say(ApiPaths.PVP_BATTLE_ADD_BATTLE_QUEUE);
        // The partner either confirms the victory or gives another command, which shows that the
        // fight is still going on. In the second case Me forfeits and gets 0 medals, less than the
        // 10 for a reported defeat.
        if (haveSeenIt) four[1].End(isWin: true);
        else four[1].Command(four[1].Id, four[1].Leader);

        Assert.Equal(code, Me.End(isWin: true).Code);
        Assert.Equal(((wins, defeats, 0), medals), (CountsOf(Me.Id), MedalsOf(Me)));
    }

    /// <summary>A game whose match was broken off starts afresh, and withdraws from the match if it still has a line.</summary>
    [Theory]
    [InlineData("a kill")]
    [InlineData("maintenance")]
    [InlineData("a long sleep")]
    public void AMatchThatTheServerBreaksOffCountsForNobodyAndTheNextLoginSaysSoOnce(string reason)
    {
        BeginWithTownspeople();
        var before = Server.Now;
        if (reason == "a kill") Server.Restart();
        // The maintenance starts after 5 seconds, well within the 20 that pass below.
        if (reason == "maintenance") Server.Announce(new Maintenance { Start = before.AddSeconds(5), End = before.AddHours(1) });
        if (reason == "a long sleep") Server.Sleep(TimeSpan.FromMinutes(21));
        // After a kill there is no line left on which to withdraw. In the other cases the
        // withdrawal comes after the break and must not turn it into a defeat.
        if (reason != "a kill") Me.Withdraw();
        Wait(20);

        var login = LogInAgain();
        Assert.Equal("""{"type":3,"mId":0,"isCalledOff":1,"energy":0,"coin":0}""", login.Update["lastFight"]?.ToJsonString());
        var since = (long)login.Update["greetings"]!["lastFight"]!;
        // Only this acknowledgement, with the time taken from the login's greetings, stops the
        // news from being told again.
        Sora.Ask(ApiPaths.GREETING_SEEN, new { greeting = "lastFight", since });
        Assert.Null(LogInAgain().Update["lastFight"]);
        Assert.Equal((0, 0, 0), CountsOf(Me.Id));
    }

    /// <summary>Without the program being closed, the login is that of a second game, which ends the first one.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoEndsTheGameInAMatchHasLostItAndIsToldSoAtTheNextLogin(bool closes)
    {
        BeginWithTownspeople();
        if (closes) Me.Pvp.Dispose();

        var login = LogInAgain();
        // Here isCalledOff is 0, since the player ended the match and not the server. It costs a
        // defeat without medals, where a match that was called off counts for nobody.
        Assert.Equal("""{"type":3,"mId":0,"isCalledOff":0,"energy":0,"coin":0}""", login.Update["lastFight"]?.ToJsonString());
        Assert.Equal(((0, 1, 0), 0), (CountsOf(Me.Id), MedalsOf(Me)));

        var since = (long)login.Update["greetings"]!["lastFight"]!;
        Sora.Ask(ApiPaths.GREETING_SEEN, new { greeting = "lastFight", since });
        Assert.Null(LogInAgain().Update["lastFight"]);
    }

    /// <summary>Townspeople go on until the match's end, so the server learns from them who has won.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoClosesTheGameAfterTheLastBlowAndComesBackAtOnceKeepsTheVictory(bool hasPartnerLeft)
    {
        BeginWithTownspeople();
        Seats.Lent[1].Verdict = (5, SeatWordKind.Lost);
        Seats.Lent[0].IsBroken = hasPartnerLeft;
        // Gives the other side's seat time to report its defeat before Me closes both lines.
        // Closing first would be leaving a match that is still undecided.
        Wait(4);
        Server.Log.Errors.Clear();
        Me.Main.Dispose();
        Me.Pvp.Dispose();

        Assert.Null(LogInAgain().Update["lastFight"]);
        Assert.Equal(((1, 0, 0), 30), (CountsOf(Me.Id), MedalsOf(Me)));
    }

    /// <summary>The opponents have seen the end of the match, and their report says how it was.</summary>
    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(false, false)]
    public void WhoIsGoneDuringTheLastBlowAndWhosePartnerHadLeftHasWonOrLostAllTheSame(bool standsStill, bool hasWon)
    {
        var four = Begin(FindFour());
        four[1].Withdraw();
        Me.Say(ApiPaths.PVP_BATTLE_ADD_BATTLE_QUEUE);
        Me.Command(Me.Id, Me.Leader);
        // A game that stands still keeps its line open but no longer answers probes. The server
        // must notice that as well as a closed line.
        if (standsStill) Me.Pvp.End.AnswersProbes = false;
        else Me.Pvp.Dispose();
        Wait(5);
        // An opponent's result is the reverse of Me's, so hasWon is turned round.
        four[2].End(!hasWon);
        Wait(25);

        Assert.Equal(hasWon ? (1, 0, 0) : (0, 1, 0), CountsOf(Me.Id));
        // The partner withdrew while the match was undecided and keeps the defeat, even when the
        // side they left wins.
        Assert.Equal((0, 1, 0), CountsOf(four[1].Id));
        Assert.Equal(hasWon ? (0, 1, 0) : (1, 0, 0), CountsOf(four[2].Id));
    }

    [Fact]
    public void WhoGoesOnceTheOtherSideHasLeftHasWonAllTheSame()
    {
        var four = Begin(FindFour());
        // The order matters: both opponents go first, so Me leaves a match that is already won.
        Array.ForEach([four[2], four[3], Me], each => each.Withdraw());
        four[1].End(isWin: true);
        Wait(16);

        Assert.Equal([(1, 0, 0), (0, 1, 0), (0, 1, 0)], new[] { Me, four[2], four[3] }.Select(each => CountsOf(each.Id)));
    }

    /// <summary>
    /// A player is let go from a match when their game stands still or loses its line. The game may come back to the lobby
    /// after that.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoWasLetGoHearsOfItInTheLobbyOrElseAtTheNextLogin(bool comesBack)
    {
        BeginWithTownspeople();
        Me.Pvp.Dispose();
        if (comesBack) Sora.Demand(ApiPaths.PVP_FIND_FRIEND_LIST);

        // No lastFight at the login means that the news was already given in the lobby. The defeat
        // below stands either way.
        Assert.Equal(comesBack, LogInAgain().Update["lastFight"] is null);
        Assert.Equal((0, 1, 0), CountsOf(Me.Id));
    }

    [Fact]
    public void TenMatchesOfADayPayAndEachWeeksWinsBringTheirMail()
    {
        // Ten victories in a day pay 30 medals each and the eleventh pays 0, though it still
        // counts towards the total of 11 below.
        Assert.Equal([.. Enumerable.Repeat(30, 10), 0], Enumerable.Range(0, 11).Select(_ => Book(Me, MatchResult.Won).Medals));
        Assert.Equal(["1", "3", "5", "10"], WinsMailedFor());

        // Just over seven days, so that both the week and the day's limit on paid matches have
        // surely begun anew.
        Server.Now += TimeSpan.FromDays(7.01);
        var record = NextReply().Update["pvpRecord"]!;
        Assert.Equal((11, 0), ((int)record["totalWins"]!, (int)record["cycleWins"]!));
        Assert.Equal(30, Book(Me, MatchResult.Won).Medals);
        Assert.Equal(["1"], WinsMailedFor());

        IEnumerable<string> WinsMailedFor()
        {
            var mails = Read(player => player.State<MailBox>().Waiting(MailKind.Player, Now).ToList());
            var texts = mails.Where(mail => mail.Letter.Title == "対バンのお礼").Select(mail => mail.Letter.Text);
            // A letter is known by the digits in its text, such as "3" for the third win. Several
            // letters for the same number count as one.
            return texts.Select(text => string.Concat(text.Where(char.IsAsciiDigit))).Distinct();
        }
    }

    /// <summary>
    /// A victory brings the camp 10 points, a defeat or an early exit none. Against White's 10, Won
    /// gives Red 10 + 10 = 20, Lost gives 10 + 0 = 10, and Left, which books a defeat before the
    /// exit, gives 0. A camp that is ahead or level pays 200 medals, and one that is behind pays
    /// 100.
    /// </summary>
    [Theory]
    [InlineData(MatchResult.Won, 20, 200)]
    [InlineData(MatchResult.Lost, 10, 200)]
    [InlineData(MatchResult.Left, 0, 100)]
    internal void WhoFoughtForACampIsPaidOnceAtTheFirstLoginAfterTheWeek(MatchResult last, int red, int medals)
    {
        var umi = Another();
        var choice = Choose(Me, Camp.Red);
        Assert.Equal(0, (int)choice.Player["pvpRedWhite"]!);
        Assert.Equal("""{"red":1,"white":0}""", choice.Update["sysRedwhite"]!.ToJsonString());
        // The choice is binding: changing sides in the same week is refused.
        Assert.Equal(ApiInfoCode.NotNow, Choose(Me, Camp.White).Code);
        Choose(umi, Camp.White);
        Assert.Equal(10, Book(umi, MatchResult.Won).CampPoints);
        Book(Me, last == MatchResult.Left ? MatchResult.Lost : MatchResult.Won);
        Book(Me, last);
        Assert.Null(LogInAgain().Answer["redWhiteReward"]);

        var before = MedalsOf(Me);
        Server.Now += TimeSpan.FromDays(20);
        var login = LogInAgain();
        var reward = login.Answer["redWhiteReward"]!.ToJsonString();
        Assert.Equal($$"""{"red":{{red}},"white":10,"redWhite":0,"rewardCount":{{medals}}}""", reward);
        // The reward is shown at each login until its greeting is seen, but the medals are paid
        // once, as the sum below proves. The -1 there means that the old choice has lapsed.
        Assert.Equal(reward, LogInAgain().Answer["redWhiteReward"]!.ToJsonString());
        Assert.Equal((-1, before + medals), ((int)login.Player["pvpRedWhite"]!, MedalsOf(Me)));
        var since = (long)login.Update["greetings"]!["campsResult"]!;
        Sora.Ask(ApiPaths.GREETING_SEEN, new { greeting = "campsResult", since });
        Assert.Null(LogInAgain().Answer["redWhiteReward"]);
    }

    /// <summary>
    /// The match is booked before the camp is chosen, so it brings that camp nothing, and a member
    /// without a match for the camp gets no reward.
    /// </summary>
    [Fact]
    public void ChoosingACampAloneEarnsNothing()
    {
        Book(Me, MatchResult.Won);
        Choose(Me, Camp.White);
        Server.Now += TimeSpan.FromDays(7);

        Assert.Null(LogInAgain().Answer["redWhiteReward"]);
    }

    private static Reply Choose(Contender who, Camp camp) => who.Main.Ask(ApiPaths.PVP_CHOOSE_CAMP, new { redWhite = (int)camp });

    // Counts a match for the player without playing it.
    private Award Book(Contender who, MatchResult result) =>
        Server.Read(who.Id, player => Server.Get<PvpRecords>().Record(player, result));
}
