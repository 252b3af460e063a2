/*
 * Plays one seeded account from registration onwards and then judges what it has done.
 * SimulatedPlayer decides, TappingHands carries the decisions out, and Outings adds the features
 * that the story leaves out after each sitting. The diary and the chronicle gather the results,
 * which are written to artifacts whether the run succeeds or not. A short run checks the first
 * chapter and the daily quests; a long one also demands the whole story and each feature.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>
/// A new account in a lively city, played by taps alone with the habits of the <see cref="SimulatedPlayer"/>: its first days, and
/// with YORUNAMI_LONG up to the ending. YORUNAMI_SEED gives it another life; what it did is left in artifacts.
/// </summary>
public sealed class SagaJourney
{
    public const int Chapters = 7;

    private const int FirstDays = 2;
    private const string LastWords = "少しだけ低いその歌は、もう、途中でとぎれない。";

    private static readonly int Seed = int.Parse(Environment.GetEnvironmentVariable("YORUNAMI_SEED") ?? "1");

    [Fact]
    public void ANewAccountIsPlayedDayByDay()
    {
        var habits = new Habits { Company = Townspeople.Lively, SeesAnAwakeningThrough = true };
        if (!LongRun.IsOn) habits = habits with { GivesUpAfterDays = FirstDays };
        // Seed 1 starts on a Monday and seed 7 on a Sunday, which is 0. The seed must not be
        // negative, or the remainder would be no day of the week.
        var firstDay = (DayOfWeek)(Seed % 7);
        using var server = SimulatedPlayer.OpenServer(habits, Seed, firstDay);
        // Declared after the server and so disposed before it, which closes the game while its
        // server still exists.
        using var hands = new TappingHands(server, habits);
        var seat = new Seat(server, hands, habits, new Diary(Seed, firstDay));
        var player = new SimulatedPlayer(seat);
        var outings = new Outings(hands, seat);
        try
        {
            player.PlayTheStory(afterASitting: () =>
            {
                // The outings come first, so that rewards earned on them are taken in the same
                // sitting.
                outings.GoOnThoseThatArePossible();
                player.TakeRewards();
            });
            hands.End();
        }
        catch when (hands.IsRunning)
        {
            // A picture needs a running game. Without one the filter lets the exception pass,
            // since Thumb would throw and hide the first failure.
            hands.Thumb.Game.Host.TakePicture(Artifact("png"));
            throw;
        }
        finally
        {
            File.WriteAllLines(Artifact("txt"), [$"{new PaceReport([seat.Diary])}", "", .. hands.Chronicle.Lines]);
        }

        Assert.Equal(1, seat.Diary.Chapters[0].Day);
        Assert.Empty(seat.Diary.DaysWithoutAQuest);
        if (!LongRun.IsOn) return;
        DemandTheWholeStory(seat.Diary, hands.Chronicle);
        DemandEveryFeature(seat, hands.Chronicle, outings);
    }

    private static string Artifact(string extension) => Path.Combine(Folders.Artifacts, $"saga.{Seed}.{extension}");

    private static void DemandTheWholeStory(Diary diary, Chronicle chronicle)
    {
        Assert.Equal(Chapters, diary.Chapters.Count);
        Assert.InRange(diary.Day, 12, 35);
        // ScenesRead is filled by hands.End, so this check has to come after it.
        Assert.Empty(WholeStoryJourneys.Labels().Where(label => label.StartsWith("11")).Except(chronicle.ScenesRead));
        Assert.Contains(LastWords, chronicle.PagesRead);
    }

    private static void DemandEveryFeature(Seat seat, Chronicle chronicle, Outings outings)
    {
        Assert.Empty(outings.Missed);
        Assert.Contains(chronicle.Fulfilled, wish => wish is Wish.VisitTheStall);

        // The player may have won no match of pairs, and plays one hard quest only, which clears no chapter.
        Merit[] spared = [Merit.TeamMatchWon, Merit.HardChaptersCleared];
        // A new Merit fails here until a wish or an outing earns it, or it is spared above.
        Assert.DoesNotContain(Enum.GetValues<Merit>().Except(spared), merit => Merits.Total(seat.Me, merit) == 0);

        var drawn = chronicle.Fulfilled.OfType<Wish.Draw>().Select(draw => seat.Get<GachaTables>().Gachas[draw.GachaId]).ToList();
        Assert.Contains(drawn, gacha => gacha.IsForBeginners);
        // Order sorts by the enum's values, so the expected kinds have to stand in that order.
        Assert.Equal(
            [GiftKind.Item, GiftKind.GachaPoints, GiftKind.FreeCrystals],
            drawn.Select(gacha => gacha.Price.Kind).Distinct().Order());

        var beginners = seat.Get<MissionTables>().Achievements.Values.Where(step => step.Counter == Merit.GuideSteps);
        Assert.Empty(beginners.Select(step => step.Id).Except(seat.Me.State<TakenMissions>().Achievements));
    }
}
