namespace Yorunami.Server.Tests;

// The clock starts on a Wednesday at 19:00.
public sealed class MissionTests : ServerTest
{
    [Fact]
    public void AChainPaysEachStepOnceAndInOrder()
    {
        Do(Merit.QuestWon, 10);
        var gold = Read(player => player.Gold);
        Assert.Equal((ApiInfoCode.NotYetEarned, ApiInfoCode.BadRequest), (Claim(102).Code, Claim(9999).Code));
        var reply = Claim(101);
        Assert.Equal((102, "101", 10), (
            (int)reply.Answer["novelAchieveList"]![0]!, (string)reply.Update["achieveCompleteList"]!["receivedMids"]!,
            (int)reply.Update["achieveCountData"]!["type1"]!));
        Assert.Equal([ApiInfoCode.AlreadyTaken, ApiInfoCode.SUCCESS, ApiInfoCode.NotYetEarned],
            [Claim(101).Code, Claim(102).Code, Claim(103).Code]);
        Assert.Equal(gold + 30_000, Read(player => player.Gold));
    }

    [Fact]
    public void DailyMissionsAreThoseOfTheWeekdayAndStartAgainAtMidnight()
    {
        const int Wednesdays = 13, Thursdays = 14, Training = 3;
        Do(Merit.SpecialStageWon, 2);
        Do(Merit.UnitTrained, 1);
        Assert.Equal(
            [ApiInfoCode.NotYetEarned, ApiInfoCode.SUCCESS, ApiInfoCode.SUCCESS, ApiInfoCode.AlreadyTaken],
            ((int[])[Thursdays, Wednesdays, Training, Training]).Select(id => ClaimDaily(id).Code).ToList());
        Server.Now += TimeSpan.FromHours(5);
        var rows = Sora.Ask(ApiPaths.BOX_REFRESH_LIST).Update["achieveDailyCountData"]!.AsArray()
            .Select(row => $"{row}").ToList();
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

        // By a clock that is wrong at first.
        Server.Now += TimeSpan.FromHours(5);
        Assert.Equal([Gift.Item(30002)], Mailed());
        Server.Now -= TimeSpan.FromHours(5);
        Assert.Equal(ApiInfoCode.AlreadyTaken, ClaimDaily(Wednesdays).Code);
        Server.Now += TimeSpan.FromDays(2);
        Assert.Single(Mailed());
    }

    [Fact]
    public void WhatWasCollectedDoesNotComeByMailWhenTheDayOfAWrongClockIsOver()
    {
        const int Training = 3;
        DoOnANewDay(days: 8);
        Server.Now -= TimeSpan.FromDays(8);
        for (var day = 0; day < 5; day++)
        {
            DoOnANewDay();
            Assert.Equal(ApiInfoCode.SUCCESS, ClaimDaily(Training).Code);
        }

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
        Assert.Equal((crystals + 50, false), Read(player => (player.Crystals, player.ExperienceBoostEnd > Now)));
        Assert.Equal(Gift.Item(Metronome), Read(player => player.State<MailBox>().Mails[^1].Gift));
    }

    private List<Gift> Mailed()
    {
        LogInAgain();
        return Read(player =>
            player.State<MailBox>().Mails.Where(mail => mail.Letter.Title.Contains("ミッション")).Select(mail => mail.Gift).ToList());
    }

    private void Do(Merit merit, int times) => Change(player => Server.Get<Merits>().Record(player, merit, times));

    private Reply Claim(int mId) => Sora.Ask(ApiPaths.MISSION_RECEIVE_AWARD, new { mId });

    private Reply ClaimDaily(int mId) => Sora.Ask(ApiPaths.MISSION_RECEIVE_DAILY_AWARD, new { mId });
}
