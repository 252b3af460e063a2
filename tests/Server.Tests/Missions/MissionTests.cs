/*
 * Records merits directly with Do, then claims the rewards by request, to check when a mission
 * pays and that it pays once. Daily missions depend on the server's clock, so the tests move it
 * over midnight, and back again to act out a wrong clock. Rewards left uncollected come by mail at
 * a login after their day is over, which Mailed brings about and reads.
 */
namespace Yorunami.Server.Tests;

/// <summary>
/// Missions: chains that are done once, and those of a day. The clock starts on a Wednesday at 19:00.
/// </summary>
public sealed class MissionTests : ServerTest
{
    [Fact]
    public void AChainPaysEachStepOnceAndInOrder()
    {
        Do(Merit.QuestWon, 10);
        var gold = Read(player => player.Gold);
        // Ten wins are enough for 102, as its claim succeeds further down, but it is refused until
        // 101 has been taken.
        Assert.Equal(ApiInfoCode.NotYetEarned, Claim(102).Code);
        Assert.Equal(ApiInfoCode.BadRequest, Claim(9999).Code);
        var reply = Claim(101);
        Assert.Equal(102, (int)reply.Answer["novelAchieveList"]![0]!);
        Assert.Equal("101", (string)reply.Update["achieveCompleteList"]!["receivedMids"]!);
        Assert.Equal(10, (int)reply.Update["achieveCountData"]!["type1"]!);
        Assert.Equal(ApiInfoCode.AlreadyTaken, Claim(101).Code);
        Assert.Equal(ApiInfoCode.SUCCESS, Claim(102).Code);
        Assert.Equal(ApiInfoCode.NotYetEarned, Claim(103).Code);
        // Together 101 and 102 pay 30,000; the refused claims added nothing.
        Assert.Equal(gold + 30_000, Read(player => player.Gold));
    }

    [Fact]
    public void DailyMissionsAreThoseOfTheWeekdayAndStartAgainAtMidnight()
    {
        const int Wednesdays = 13, Thursdays = 14, Training = 3;
        Do(Merit.SpecialStageWon, 2);
        Do(Merit.UnitTrained, 1);
        Assert.Equal(ApiInfoCode.NotYetEarned, ClaimDaily(Thursdays).Code);
        Assert.Equal(ApiInfoCode.SUCCESS, ClaimDaily(Wednesdays).Code);
        Assert.Equal(ApiInfoCode.SUCCESS, ClaimDaily(Training).Code);
        Assert.Equal(ApiInfoCode.AlreadyTaken, ClaimDaily(Training).Code);

        // 19:00 and five hours is exactly midnight, so it is Thursday and Wednesday's counts no
        // longer hold.
        Server.Now += TimeSpan.FromHours(5);
        var dailies = Sora.Ask(ApiPaths.BOX_REFRESH_LIST).Update["achieveDailyCountData"]!.AsArray();
        var rows = dailies.Select(row => $"{row}").ToList();
        Assert.Equal(ApiInfoCode.NotYetEarned, ClaimDaily(Training).Code);
        Assert.Contains($"{Sora.PlayerId}^14^14^19^0^0", rows);
        Do(Merit.UnitTrained, 1);
        Assert.Equal(ApiInfoCode.SUCCESS, ClaimDaily(Training).Code);
    }

    [Fact]
    public void WhatADayHasEarnedAndNobodyCollectedComesByMailOnce()
    {
        const int Wednesdays = 13, Training = 3;
        Do(Merit.SpecialStageWon, 2);
        Do(Merit.UnitTrained, 1);
        Do(Merit.QuestWon, 1);
        Assert.Equal(ApiInfoCode.SUCCESS, ClaimDaily(Training).Code);
        Assert.Empty(Mailed());

        // At first the day is only over by a clock that is wrong.
        Server.Now += TimeSpan.FromHours(5);
        // Only the Wednesday mission comes by mail: the training reward was collected by hand.
        Assert.Equal([Gift.Item(30002)], Mailed());
        Server.Now -= TimeSpan.FromHours(5);
        // Being mailed counts as being taken, so after the clock is put right the same reward
        // can't be claimed again.
        Assert.Equal(ApiInfoCode.AlreadyTaken, ClaimDaily(Wednesdays).Code);
        Server.Now += TimeSpan.FromDays(2);
        Assert.Single(Mailed());
    }

    [Fact]
    public void WhatWasCollectedDoesNotComeByMailWhenTheDayOfAWrongClockIsOver()
    {
        const int Training = 3;
        // Training is done on a day eight days ahead and not collected there. Then the clock goes
        // back to the first day.
        DoOnANewDay(days: 8);
        Server.Now -= TimeSpan.FromDays(8);
        for (var day = 0; day < 5; day++)
        {
            DoOnANewDay();
            Assert.Equal(ApiInfoCode.SUCCESS, ClaimDaily(Training).Code);
        }

        // The loop ended on day 5, so this is day 9 and the wrong clock's day 8 is truly over. Its
        // training comes as one mail of 5000 gold, and the five collected days add none.
        Server.Now += TimeSpan.FromDays(4);
        Assert.Equal([Gift.Gold(5000)], Mailed());

        void DoOnANewDay(int days = 1)
        {
            Server.Now += TimeSpan.FromDays(days);
            LogInAgain();
            Do(Merit.UnitTrained, 1);
        }
    }

    [Fact]
    public void ABoostWaitsInTheMailUntilItsPlayerWantsIt()
    {
        const int FirstAwakening = 1301, Metronome = 30008;
        Do(Merit.UnitAwakened, 1);
        var crystals = Read(player => player.Crystals);
        Assert.Equal(ApiInfoCode.SUCCESS, Claim(FirstAwakening).Code);
        // The crystals are paid at once, but the boost must not start running yet: it lies in the
        // mailbox as an item.
        Assert.Equal((crystals + 50, false), Read(player => (player.Crystals, player.ExperienceBoostEnd > Now)));
        Assert.Equal(Gift.Item(Metronome), Read(player => player.State<MailBox>().Mails[^1].Gift));
    }

    // Logs in.
    // Returns the rewards of missions that have come by mail so far.
    private List<Gift> Mailed()
    {
        // The login is what makes the server send the rewards of days that are over. The filter on
        // the title then keeps out mails of other kinds.
        LogInAgain();
        var mails = Read(player => player.State<MailBox>().Mails.FindAll(mail => mail.Letter.Title.Contains("ミッション")));
        return mails.ConvertAll(mail => mail.Gift);
    }

    private void Do(Merit merit, int times) => Change(player => Server.Get<Merits>().Record(player, merit, times));

    private Reply Claim(int mId) => Sora.Ask(ApiPaths.MISSION_RECEIVE_AWARD, new { mId });

    private Reply ClaimDaily(int mId) => Sora.Ask(ApiPaths.MISSION_RECEIVE_DAILY_AWARD, new { mId });
}
