namespace Yorunami.Server.Tests;

// The clock starts on the 1st of April at 19:00.
public sealed class LoginBonusTests : ServerTest
{
    [Fact]
    public void Each_card_gives_once_a_day_until_it_is_full_and_two_start_again_with_the_month()
    {
        Change(player => player.State<TutorialProgress>().Reach(TutorialSteps.Finished, Now));
        List<int> mailsByDay = [];
        for (var (day, sent) = (1, 0); day <= 31; day++, Server.Now += TimeSpan.FromDays(1))
        {
            AskForEverything();
            AskForEverything();
            mailsByDay.Add(Read(player => player.State<MailBox>().LastId) - sent);
            sent += mailsByDay[^1];
        }

        Assert.Equal([.. Enumerable.Repeat(3, 7), .. Enumerable.Repeat(1, 17), .. Enumerable.Repeat(0, 6), 2], mailsByDay);
    }

    [Fact]
    public void The_beginners_card_ends_a_week_after_the_tutorial()
    {
        Change(player => player.State<TutorialProgress>().Reach(TutorialSteps.Finished, Now));
        AskForEverything();
        Server.Now += TimeSpan.FromDays(7);
        Assert.Equal(ApiInfoCode.SUCCESS, Sora.Ask(ApiPaths.LOGIN_BONUS_BEGIN).Code);
        Assert.Equal(1, (int)LogInAgain().Player["noviceLoginCount"]!);
    }

    [Fact]
    public void Stamps_that_were_never_asked_for_come_with_the_next_login()
    {
        Change(player => player.State<TutorialProgress>().Reach(TutorialSteps.Finished, Now));
        LogInAgain();
        Assert.Equal((1, 1), Stamps());
        Server.Now += TimeSpan.FromDays(1);
        LogInAgain();
        Server.Now += TimeSpan.FromDays(1);
        LogInAgain();
        Assert.Equal((2, 2), Stamps());
        AskForEverything();
        Assert.Equal((3, 3), Stamps());

        Server.Now += TimeSpan.FromDays(27);
        LogInAgain();
        var mails = Read(player => player.State<MailBox>().LastId);
        Server.Now += TimeSpan.FromDays(1);
        LogInAgain();
        Assert.Equal((3, 0), Stamps());
        Assert.Equal(mails + 2, Read(player => player.State<MailBox>().LastId));

        (int, int) Stamps() =>
            Read(player => (player.State<BonusCards>().Beginner.Stamps, player.State<MonthsCards>().Special.Stamps));
    }

    [Fact]
    public void A_month_that_began_by_a_wrong_clock_leaves_the_last_ones_cards_and_goes_on_when_it_truly_begins()
    {
        Change(player => player.State<TutorialProgress>().Reach(TutorialSteps.Finished, Now));
        Server.Now = DateTimeOffset.Parse("2026-04-29 20:00 +09:00");
        AskForEverything();
        Server.Now += TimeSpan.FromDays(1);
        AskForEverything();
        Server.Now += TimeSpan.FromHours(9);
        AskForEverything();
        Assert.Equal((1, 1), Cards());

        Server.Now -= TimeSpan.FromHours(9);
        AskForEverything();
        Assert.Equal((3, 3), Cards());
        Server.Now += TimeSpan.FromHours(9);
        AskForEverything();
        Assert.Equal((2, 2), Cards());

        (int, int) Cards() => Read(player => (player.State<MonthsCards>().LoginDays, player.State<MonthsCards>().Special.Stamps));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_day_on_which_a_lost_clock_is_found_has_stamps_of_its_own(bool isCardSeenBefore)
    {
        Change(player => player.State<TutorialProgress>().Reach(TutorialSteps.Finished, Now));
        var lost = TimeSpan.FromDays(6 * 365);
        Server.Now -= lost;
        Server.Now += TimeSpan.FromHours(12);
        if (isCardSeenBefore) AskForEverything();
        else LogInAgain();
        Server.Now += lost + TimeSpan.FromDays(3);
        AskForEverything();

        Assert.Equal(
            (3, 3), Read(player => (player.State<BonusCards>().Beginner.Stamps, player.State<MonthsCards>().Special.Stamps)));
    }

    [Fact]
    public void Until_its_card_was_seen_the_days_stamp_is_still_to_fall()
    {
        Change(player => player.State<TutorialProgress>().Reach(TutorialSteps.Finished, Now));
        AskForEverything();
        var login = LogInAgain();
        Assert.Equal((0, 0), StampsIn(login));
        var seen = new { greeting = "bonusCards", since = (long)login.Update["greetings"]!["bonusCards"]! };
        Assert.Equal((1, 1), StampsIn(Sora.Ask(ApiPaths.GREETING_SEEN, seen)));

        static (int, int) StampsIn(Reply reply) =>
            ((int)reply.Player["noviceLoginCount"]!, (int)reply.Player["specialLoginCount"]!);
    }

    [Fact]
    public void A_player_who_has_only_registered_is_not_from_another_day()
    {
        Change(player => player.LastLogin = 0);
        Assert.Equal(Now, (long)NextReply().Player["lastLogin"]!);
    }

    private void AskForEverything()
    {
        LogInAgain();
        Sora.Ask(ApiPaths.LOGIN_BONUS_BEGIN);
        Sora.Ask(ApiPaths.LOGIN_BONUS_SPECIAL);
        Assert.Equal(ApiInfoCode.SUCCESS, Sora.Ask(ApiPaths.LOGIN_BONUS_DAILY).Code);
    }
}
