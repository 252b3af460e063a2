/*
 * Moves the test server's clock through days and months and checks how many stamps the login cards
 * hold and how many mails they bring. Each test first finishes the tutorial where the beginner's
 * card matters, then logs in with or without asking for the cards. The difference is important:
 * asking gives the stamp of the current day, while a login alone brings only one that an earlier
 * login left uncollected. Several tests set the clock back, to show that a wrong clock costs no
 * stamps.
 */
namespace Yorunami.Server.Tests;

/// <summary>
/// The three cards that get a stamp a day: the month's, the special one and the beginner's. The clock starts on the 1st of
/// April at 19:00.
/// </summary>
public sealed class LoginBonusTests : ServerTest
{
    [Fact]
    public void EachCardGivesOnceADayUntilItIsFullAndTwoStartAgainWithTheMonth()
    {
        Change(player => player.State<TutorialProgress>().Reach(TutorialSteps.Finished, Now));
        List<int> mailsByDay = [];
        var lastMail = 0;
        for (var day = 1; day <= 31; day++)
        {
            AskForEverything();
            // The second round on the same day must add nothing.
            AskForEverything();
            var before = lastMail;
            lastMail = Read(player => player.State<MailBox>().LastId);
            // Mail ids count upwards, so the growth of LastId is the number of mails sent that
            // day.
            mailsByDay.Add(lastMail - before);
            Server.Now += TimeSpan.FromDays(1);
        }

        // Seven days with all three cards, then 17 with the month's card alone, which is full
        // after 24 stamps. Days 25 to 30 bring nothing. Day 31 is the 1st of May, when the month's
        // and the special card start again.
        Assert.Equal([.. Enumerable.Repeat(3, 7), .. Enumerable.Repeat(1, 17), .. Enumerable.Repeat(0, 6), 2], mailsByDay);
    }

    [Fact]
    public void TheBeginnersCardRunsForSevenDaysFromTheTutorialOn()
    {
        Change(player => player.State<TutorialProgress>().Reach(TutorialSteps.Finished, Now));
        Assert.Equal(1, StampsAfter(days: 0));
        // Six days later is the card's seventh day, so it still gives a stamp, but the missed days
        // are not made up for. One day more is the eighth, and the count stays at 2.
        Assert.Equal(2, StampsAfter(days: 6));
        Assert.Equal(2, StampsAfter(days: 1));

        int StampsAfter(int days)
        {
            Server.Now += TimeSpan.FromDays(days);
            AskForEverything();
            return Read(player => player.State<BonusCards>().Beginner.Stamps);
        }
    }

    [Fact]
    public void StampsThatWereNeverAskedForComeWithTheNextLogin()
    {
        Change(player => player.State<TutorialProgress>().Reach(TutorialSteps.Finished, Now));
        LogInAgain();
        Assert.Equal((1, 1), Stamps());
        Server.Now += TimeSpan.FromDays(1);
        LogInAgain();
        Server.Now += TimeSpan.FromDays(1);
        LogInAgain();
        // This is the third day, but only the second day's stamp has come with the login. The
        // third falls when the cards are asked for.
        Assert.Equal((2, 2), Stamps());
        AskForEverything();
        Assert.Equal((3, 3), Stamps());

        // From the 3rd to the 30th of April, where a login leaves that day's stamps uncollected.
        Server.Now += TimeSpan.FromDays(27);
        LogInAgain();
        var mails = Read(player => player.State<MailBox>().LastId);
        Server.Now += TimeSpan.FromDays(1);
        LogInAgain();
        Assert.Equal((3, 0), Stamps());
        // The two mails are for the 30th of April, on the month's and the special card. May's
        // special card is still at 0, and the beginner's card has long run out.
        Assert.Equal(mails + 2, Read(player => player.State<MailBox>().LastId));

        (int, int) Stamps() =>
            Read(player => (player.State<BonusCards>().Beginner.Stamps, player.State<MonthsCards>().Special.Stamps));
    }

    [Fact]
    public void AMonthThatBeganByAWrongClockLeavesTheLastOnesCardsAndGoesOnWhenItTrulyBegins()
    {
        Change(player => player.State<TutorialProgress>().Reach(TutorialSteps.Finished, Now));
        Server.Now = DateTimeOffset.Parse("2026-04-29 20:00 +09:00");
        AskForEverything();
        Server.Now += TimeSpan.FromDays(1);
        AskForEverything();
        // From 20:00 to 05:00 on the 1st of May, so new cards begin with one stamp each.
        Server.Now += TimeSpan.FromHours(9);
        AskForEverything();
        Assert.Equal((1, 1), Cards());

        Server.Now -= TimeSpan.FromHours(9);
        AskForEverything();
        // April's cards were kept with two stamps and get their third. When May comes again, its
        // cards go on from 1 to 2.
        Assert.Equal((3, 3), Cards());
        Server.Now += TimeSpan.FromHours(9);
        AskForEverything();
        Assert.Equal((2, 2), Cards());

        (int, int) Cards() => Read(player => (player.State<MonthsCards>().LoginDays, player.State<MonthsCards>().Special.Stamps));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheDayOnWhichALostClockIsFoundHasStampsOfItsOwn(bool isCardSeenBefore)
    {
        Change(player => player.State<TutorialProgress>().Reach(TutorialSteps.Finished, Now));
        var lost = TimeSpan.FromDays(6 * 365);
        Server.Now -= lost;
        Server.Now += TimeSpan.FromHours(12);
        if (isCardSeenBefore) AskForEverything();
        else LogInAgain();
        Server.Now += lost + TimeSpan.FromDays(3);
        AskForEverything();

        // Three in both cases: one each for the first day, the day on the lost clock and the day
        // it is found. If the card wasn't seen on the lost day, its stamp comes with the next
        // login.
        Assert.Equal(
            (3, 3), Read(player => (player.State<BonusCards>().Beginner.Stamps, player.State<MonthsCards>().Special.Stamps)));
    }

    [Fact]
    public void UntilItsCardWasSeenTheDaysStampIsStillToFall()
    {
        Change(player => player.State<TutorialProgress>().Reach(TutorialSteps.Finished, Now));
        AskForEverything();
        var login = LogInAgain();
        // The stamps have been given already, but replies leave them out until the greeting is
        // reported as seen with the "since" that the server sent. The client can so show the stamp
        // falling.
        Assert.Equal((0, 0), StampsIn(login));
        var seen = new { greeting = "bonusCards", since = (long)login.Update["greetings"]!["bonusCards"]! };
        Assert.Equal((1, 1), StampsIn(Sora.Ask(ApiPaths.GREETING_SEEN, seen)));

        static (int, int) StampsIn(Reply reply) =>
            ((int)reply.Player["noviceLoginCount"]!, (int)reply.Player["specialLoginCount"]!);
    }

    [Fact]
    public void APlayerWhoHasOnlyRegisteredIsNotFromAnotherDay()
    {
        Change(player => player.LastLogin = 0);
        Assert.Equal(Now, (long)NextReply().Player["lastLogin"]!);
    }

    // Logs in and asks for the stamp on each card.
    private void AskForEverything()
    {
        LogInAgain();
        Sora.Ask(ApiPaths.LOGIN_BONUS_BEGIN);
        Sora.Ask(ApiPaths.LOGIN_BONUS_SPECIAL);
        // Only the daily card's code is checked; the replies for the other two are dropped, so
        // this also works on days when those are full.
        Assert.Equal(ApiInfoCode.SUCCESS, Sora.Ask(ApiPaths.LOGIN_BONUS_DAILY).Code);
    }
}
