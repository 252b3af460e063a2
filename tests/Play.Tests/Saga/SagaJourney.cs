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

    private static readonly bool IsLong = Environment.GetEnvironmentVariable("YORUNAMI_LONG") == "1";
    private static readonly int Seed = int.Parse(Environment.GetEnvironmentVariable("YORUNAMI_SEED") ?? "1");

    [Fact]
    public void ANewAccountIsPlayedDayByDay()
    {
        var context = GameContext.Rent();
        context.Run(() => Play());
        context.GiveBack();
    }

    private static void Play()
    {
        var habits = new Habits { Company = Townspeople.Lively };
        if (!IsLong) habits = habits with { GivesUpAfterDays = FirstDays };
        var firstDay = (DayOfWeek)(Seed % 7);
        using var server = SimulatedPlayer.OpenServer(habits, Seed, firstDay);
        using var hands = new TappingHands(server, habits);
        var seat = new Seat(server, hands, habits, new Diary(Seed, firstDay));
        var (player, outings) = (new SimulatedPlayer(seat), new Outings(hands, seat));
        try
        {
            player.PlayTheStory(afterASitting: () =>
            {
                outings.GoOnThoseThatArePossible();
                player.TakeRewards();
            });
            hands.End();
        }
        catch when (hands.IsRunning)
        {
            hands.Thumb.Game.Host.TakePicture(Path.Combine(Folders.Artifacts, $"saga.{Seed}.png"));
            throw;
        }
        finally
        {
            File.WriteAllLines(Path.Combine(Folders.Artifacts, $"saga.{Seed}.txt"), [$"{new PaceReport([seat.Diary])}", "", .. hands.Chronicle]);
        }

        Assert.Equal(1, seat.Diary.Chapters[0].Day);
        Assert.Empty(seat.Diary.DaysWithoutAQuest);
        if (IsLong) DemandTheWholeGame(seat, hands, outings);
    }

    private static void DemandTheWholeGame(Seat seat, TappingHands hands, Outings outings)
    {
        Assert.Equal(Chapters, seat.Diary.Chapters.Count);
        Assert.InRange(seat.Diary.Day, 12, 35);
        Assert.Empty(outings.Missed);
        Assert.Empty(WholeStoryJourneys.Labels().Where(label => label.StartsWith("11")).Except(hands.ScenesRead));

        // Luck may win no match, and one hard quest is no chapter.
        Feat[] spared = [Feat.TeamMatchWon, Feat.HardChaptersCleared];
        Assert.DoesNotContain(Enum.GetValues<Feat>().Except(spared), feat => Feats.Total(seat.Me, feat) == 0);

        var gachas = hands.Fulfilled.OfType<Wish.Draw>().Select(draw => seat.Get<GachaTables>().Gachas[draw.GachaId]).ToList();
        Assert.Equal([GiftKind.Item, GiftKind.GachaPoints, GiftKind.FreeCrystals], gachas.Select(gacha => gacha.Price.Kind).Distinct().Order());
        Assert.Contains(gachas, gacha => gacha.IsForStarters);
        Assert.Contains(hands.Fulfilled, wish => wish is Wish.VisitTheStall);

        var beginners = seat.Get<MissionTables>().Achievements.Values.Where(step => step.Counter == Feat.GuideSteps);
        Assert.Empty(beginners.Select(step => step.Id).Except(seat.Me.State<TakenMissions>().Achievements));
    }
}
