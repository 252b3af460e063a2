/*
 * Asks for the list of special stages at different times and plays festival battles across the
 * weeks. OpenTheStages comes first, because without that progress the list is empty. Entrances
 * asks the server anew at each call, so moving Server.Now is enough to see another day's list.
 * Start refills the stamina, so that a refusal can come only from the stage itself.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

/// <summary>
/// The stages beside the story: those of a weekday, those that last, and the festivals. The clock starts on a Wednesday
/// evening, in the first week of the festivals' rotation.
/// </summary>
public sealed class SpecialStageTests : ServerTest
{
    /// <summary>
    /// The third and fourth digits of a quest's number are its stage: 132103 belongs to 21.
    /// </summary>
    private const int GoldfishNight = 21, TopGrade = 132103;

    [Fact]
    public void TheListHoldsTheDaysStageTheLastingOnesAndTheWeeksFestival()
    {
        Assert.Empty(Entrances());
        OpenTheStages();
        Assert.Equal([(2, 1), (7, 1), (8, 1), (9, 1), (GoldfishNight, 3)], Kinds());
        var finds = Entrances()[0]!["finds"]!.AsArray().Select(find => ((int)find!["mId"]!, (int)find["amount"]!));
        Assert.Equal([(30011, 2), (30016, 1)], finds);
        var festival = Entrances()[^1]!;
        Assert.Equal([30, 30, 30], festival["quests"]!.AsArray().Select(quest => $"{quest}".Split('^').Length));
        // The festival's week ends on Monday at four in the morning, local time.
        Assert.Equal(new DateTime(2026, 4, 6, 4, 0, 0), GameCalendar.Local((long)festival["event_end_time"]!).DateTime);

        // Eleven days after a Wednesday it is Sunday, when the stages of all weekdays are open
        // until midnight. The festival is the next one by then. Place 6 holds stage 7, which lasts
        // and so has no end.
        Server.Now += TimeSpan.FromDays(11);
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8, 9, GoldfishNight + 1], Kinds().Select(each => each.Id));
        var midnight = new DateTimeOffset(2026, 4, 13, 0, 0, 0, TimeSpan.FromHours(9)).ToUnixTimeMilliseconds();
        Assert.Equal([midnight, 0], new[] { 0, 6 }.Select(place => (long?)Entrances()[place]!["event_end_time"] ?? 0));
    }

    [Fact]
    public void AFestivalGradeIsOpenAtOncePaysCoinsAndIsWonFiveTimesAWeek()
    {
        OpenTheStages();
        for (var win = 1; win <= Festival.ClearsAWeek; win++)
        {
            Assert.Equal(ApiInfoCode.SUCCESS, Start(TopGrade).Code);
            var won = Sora.Ask(ApiPaths.BATTLE_VICTORY_SPECIAL);
            Assert.Null(won.Answer["battleEnd"]!["firstClearRewards"]);
            Assert.Equal(win, (int)Assert.Single(won.Update["dungeonEventProcess"]!.AsArray())!["clearTimes"]!);
        }

        // Five victories at 30 to 90 coins each.
        Assert.InRange(Read(player => player.FestivalCoins), 5 * 30, 15 * 30);
        Assert.Equal(ApiInfoCode.QuestClosed, Start(TopGrade).Code);
        // Another festival's stage is closed too, as it is not that one's week.
        Assert.Equal(ApiInfoCode.QuestClosed, Start(TopGrade + 100).Code);

        // Four weeks on the same festival is back, and its victories are counted from nothing.
        Server.Now += TimeSpan.FromDays(28);
        Assert.Empty(LogInAgain().Update["dungeonEventProcess"]!.AsArray());
        Assert.Equal(ApiInfoCode.SUCCESS, Start(TopGrade).Code);
    }

    [Fact]
    public void AFestivalBattleBegunInTimeIsSettledInTheNextWeek()
    {
        OpenTheStages();
        Start(TopGrade);
        // The festival's week is over, but what counts is when the battle was begun.
        Server.Now += TimeSpan.FromDays(7);
        Assert.Equal(ApiInfoCode.SUCCESS, Sora.Ask(ApiPaths.BATTLE_VICTORY_SPECIAL).Code);
        Assert.NotEqual(0, Read(player => player.FestivalCoins));
    }

    /// <summary>
    /// Records the boss of the first chapter as won, without playing the ten quests.
    /// </summary>
    private void OpenTheStages() => Change(player => player.Progress.Add(new QuestProgress { QuestId = 110110 }));

    private JsonArray Entrances() => Sora.Ask(ApiPaths.SPECIAL_MAP_FIND_DUNGEONS).Answer["dungeons"]!.AsArray();

    // The open stages, each with the kind of its entrance.
    private IEnumerable<(int Id, int Kind)> Kinds() =>
        Entrances().Select(each => ((int)each!["id"]!, (int)each["m_dungeon_entrance_id"]!));

    private Reply Start(int questId)
    {
        // Without this the repeated starts would soon fail for lack of stamina.
        Change(player => player.Stamina = new Energy(30, Now));
        var units = $"{Read(player => player.Units[0].Id)},";
        return Sora.Ask(ApiPaths.BATTLE_START_SPECIAL, new { questId, dungeonType = Dungeon.Festival, units });
    }
}
