namespace Yorunami.Play.Tests;

/// <summary>
/// How long the story lasts for a <see cref="SimulatedPlayer"/> of the usual <see cref="Habits"/>, and what it pays. The figures
/// are left in artifacts/pace.txt.
/// </summary>
public sealed class PaceTests : ClientTest
{
    private static PaceReport? played;

    // The diaries of all players. They are played once, for all tests together.
    private PaceReport Report => played ??= Play(new Habits());

    private static IEnumerable<(int Seed, DayOfWeek FirstDay)> Players
    {
        get
        {
            var days = Enum.GetValues<DayOfWeek>();
            if (!LongRun.IsOn) return days.Select(day => (1 + (int)day, day));
            return from seed in Enumerable.Range(1, 20) from day in days select (seed, day);
        }
    }

    [Fact]
    public void TheFirstChapterFitsTheFirstSittingAndItsStamina() =>
        Assert.All(Report.Diaries, diary => Assert.Equal((1, 5), (diary.Chapters[0].Day, diary.Chapters[0].Rank)));

    [Theory]
    [InlineData(4, 4, 7)]
    [InlineData(SagaJourney.Chapters, 18, 26)]
    public void MostClearAChapterInItsDays(int chapter, int first, int last) =>
        AssertMedian(chapter, at => at.Day, first, last);

    // The quickest and the slowest player in a hundred don't count: among many, some have all the luck.
    [Fact]
    public void LuckNeitherRushesNorStallsTheStory()
    {
        Assert.All(Report.Diaries, diary => Assert.Equal(SagaJourney.Chapters, diary.Chapters.Count));
        Assert.All([0.01, 0.99], share => Assert.InRange(Report.QuantileAt(SagaJourney.Chapters, at => at.Day, share), 12, 35));
    }

    [Fact]
    public void EveryDayHasAQuestThatCanBeStarted() =>
        Assert.All(Report.Diaries, diary => Assert.Empty(diary.DaysWithoutAQuest));

    [Fact]
    public void TheStoryPaysWhatItIsMeantTo()
    {
        AssertMedian(SagaJourney.Chapters, at => at.Crystals, 11_000, 17_000);
        AssertMedian(SagaJourney.Chapters, at => at.Gold, 3_000_000, 5_000_000);
    }

    // With only seven players, the median changes whenever a new rule throws the dice once more. So then it is enough that the
    // middle half of the players reaches into the range.
    private void AssertMedian(int chapter, Func<Diary.Milestone, double> figure, double least, double most)
    {
        var leeway = LongRun.IsOn ? 0 : 0.25;
        Assert.InRange(Report.QuantileAt(chapter, figure, 0.5 + leeway), least, double.MaxValue);
        Assert.InRange(Report.QuantileAt(chapter, figure, 0.5 - leeway), 0, most);
    }

    private PaceReport Play(Habits habits)
    {
        BattleSetUp.LoadTables();
        BattleSetUp.LogIn();
        var report = new PaceReport([.. Players.Select(who => SimulatedPlayer.Play(Host, habits, who.Seed, who.FirstDay))]);
        Assert.Empty(Host.Errors);
        File.WriteAllText(Path.Combine(Folders.Artifacts, "pace.txt"), report.ToString());
        return report;
    }
}
