using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

/// <summary>
/// A wrong clock has ended a day, a week or a month too early. Once it is right again, all that belongs to that time is there as
/// before.
/// </summary>
public sealed class TurnedBackTests : GuildTest
{
    private const string SundayEvening = "2026-05-31 20:00", MondayMorning = "2026-06-01 05:00", Thursday = "2026-06-04 12:00";
    private const int FestivalQuest = 132101;

    // The daily missions that are earned here. They are collected, or their rewards would come by mail at the first new day.
    private static readonly int[] DailyMissions = [3, 4];

    // The sections of a reply that tell of a day, a week or a month.
    private static readonly string[] Sections =
    [
        "arenaLog", "dungeonEventProcess", "achieveDailyCountData", "pvpRecord", "sysRedwhite", "playmentDegree",
    ];

    [Theory]
    [InlineData(SundayEvening, 9, 1)]
    [InlineData(SundayEvening, 9, 3)]
    [InlineData(SundayEvening, 30 * 24, 2)]
    [InlineData(SundayEvening, 365 * 24, 1)]
    [InlineData(MondayMorning, -9, 2)]
    [InlineData(Thursday, 30 * 24, 1)]
    [InlineData(Thursday, -30 * 24, 1)]
    [InlineData(Thursday, -2300 * 24, 2)]
    public void WhatATurnHasEndedComesBackWithTheClockAndIsPaidOnce(string begin, int hoursWrong, int times)
    {
        Server.Now = DateTimeOffset.Parse(begin + " +09:00");
        Change(player => player.State<Spending>().Birthday = new DateOnly(2012, 4, 12));
        LogInAgain();
        EarnAllThatAPeriodHolds();
        var before = AllThatAPeriodHolds();
        var medals = Read(player => player.Medals);
        for (var time = 0; time < times; time++) LogInByAWrongClock(TimeSpan.FromHours(hoursWrong));

        Assert.Equal(string.Join('\n', before), string.Join('\n', AllThatAPeriodHolds()));
        Server.Now += TimeSpan.FromDays(8);
        LogInAgain();
        Assert.Equal(Server.Get<RaidTables>().RewardOfPlace(1), MailedAbout("緊急特番"));
        Assert.Equal(Gift.Parse("67-0-300|64-0-10000"), MailedAbout("アリーナ"));
        Assert.Equal(medals + Camps.MedalsOfWinners, Read(player => player.Medals));
    }

    [Theory]
    [InlineData(SundayEvening, 9)]
    [InlineData(Thursday, 2)]
    public void ABossThatHadFledByAWrongClockStaysForItsHour(string begin, int hoursWrong)
    {
        Server.Now = DateTimeOffset.Parse(begin + " +09:00");
        LogInAgain();
        var boss = Server.Do(() => Server.Get<Raids>().Discover(Sora.PlayerId));
        Server.Now += TimeSpan.FromHours(hoursWrong);
        LogInAgain();
        Server.Now -= TimeSpan.FromHours(hoursWrong);

        Assert.Equal(boss, Server.Do(() => Server.Get<Raids>().RequireReachable(Sora.PlayerId, boss.Id)));
    }

    [Fact]
    public void AClockThatIsWrongEachDayTakesNoMoreThanOneThatIsSoOnce()
    {
        for (var day = 0; day < 3 * StoredPeriods.Kept; day++)
        {
            LogInByAWrongClock(TimeSpan.FromDays(30));
            Server.Now += TimeSpan.FromDays(1);
        }

        EarnAllThatAPeriodHolds();
        var before = AllThatAPeriodHolds();
        LogInByAWrongClock(TimeSpan.FromDays(30));
        Assert.Equal(before, AllThatAPeriodHolds());
    }

    [Fact]
    public void WhatLiesSomeWeeksBackIsForgotten()
    {
        for (var week = 0; week < 2 * StoredPeriods.Kept; week++)
        {
            LogInAgain();
            EarnAllThatAPeriodHolds();
            Server.Now += TimeSpan.FromDays(7);
        }

        string[] ofWeeks =
            ["bosses", "blows", "camps", "match_counts", "scores WHERE board = 'arena'", "scores WHERE board = 'raid-guild'"];
        Assert.All(ofWeeks, rows => Assert.Equal(StoredPeriods.Kept, CountOf(rows)));
        Assert.Equal(1 + StoredPeriods.Kept, Read(player => player.All<FestivalClears>().Count));

        int CountOf(string rows) => Server.Do(() => Server.Get<Database>().First<int>($"SELECT count(*) FROM {rows}"));
    }

    // Sets the clock wrong, logs in, and sets it right again.
    private void LogInByAWrongClock(TimeSpan error)
    {
        Server.Now += error;
        LogInAgain();
        Server.Now += TimeSpan.FromMinutes(1);
        Server.Now -= error;
    }

    // Lets the player gain something in everything that begins anew each day, week or month.
    private void EarnAllThatAPeriodHolds()
    {
        var kind = Server.Get<RaidTables>().Kinds[RaidNights.Kankan];
        Change(player =>
        {
            player.FreeCrystals = 10_000;
            player.Medals = 1000;
            var boss = Server.Get<Raids>().Discover(player.Id, kind);
            Server.Get<Bosses>().NoteBegun(boss, player.Id, until: 0);
            Server.Get<Raids>().Strike(player.Id, boss, kind.Hp, Now);
            Server.Get<RaidRewards>().CollectForPoints(player, 1);
            Server.Get<Arena>().Settle(player, isWon: true);
            Server.Get<Camps>().Choose(player, Camp.Red);
            Server.Get<PvpRecords>().Record(player, MatchResult.Won);
            Server.Get<Festival>().CountWin(player, Server.Get<QuestTables>().Quests[FestivalQuest]);
            Server.Get<Merits>().Record(player, Merit.UnitTrained);
            player.State<MonthsSpending>().Yen = 1000;
        });
        foreach (var mId in DailyMissions) Sora.Demand(ApiPaths.MISSION_RECEIVE_DAILY_AWARD, new { mId });
    }

    // All that the player has gained for the present day, week and month, as the server tells it.
    private List<string> AllThatAPeriodHolds()
    {
        var login = LogInAgain();
        var raid = Sora.Ask(ApiPaths.RaidEventGetPtRankFeverInfo).Answer["result"]!;
        string[] ofRaid = ["personalPt", "guildPt", "societyRanking", "awardCount", "personalPtRewardIds"];
        login.Update["pvpRecord"]!["redwhiteCoin"] = null;
        var arena = Sora.Ask(ApiPaths.ARENA_CHECK_SELF_RANK).Answer;
        var waiting = Sora.Ask(ApiPaths.RaidEventGetData, new { queryType = 2 }).Answer["result"]!["total"]!;
        return
        [
            .. Sections.Select(key => $"{key}: {login.Update[key]?.ToJsonString()}"),
            .. ofRaid.Select(key => $"{key}: {raid[key]}"),
            $"arena: {arena["index"]} {arena["sumExp"]}, raid rewards: {waiting}, camp: {login.Player["pvpRedWhite"]}",
        ];
    }

    // The gifts in the player's mails whose titles contain this word.
    private List<Gift> MailedAbout(string subject) => Read(player =>
        player.State<MailBox>().Mails.Where(mail => mail.Letter.Title.Contains(subject)).Select(mail => mail.Gift).ToList());
}
