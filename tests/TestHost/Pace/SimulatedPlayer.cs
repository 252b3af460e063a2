using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>
/// Plays the story from registration to its end, without paying: one sitting a day, through the <see cref="IHands"/>
/// of their seat. Whatever else a player does between two quests is one more line in <see cref="BetweenQuests"/>.
/// </summary>
public sealed class SimulatedPlayer
{
    private static readonly DateTimeOffset ASunday = new(2026, 4, 5, 0, 0, 0, TimeSpan.FromHours(9));

    private readonly Seat seat;
    private readonly Band band;
    private readonly Collecting collecting;
    private readonly Drawing drawing;
    private readonly Befriending befriending;
    private readonly Growing growing;
    private readonly Shopping shopping;
    private readonly Questing questing;
    private readonly Competing competing;
    private readonly Raiding raiding;

    internal SimulatedPlayer(Seat seat)
    {
        this.seat = seat;
        band = new Band(seat);
        collecting = new Collecting(seat);
        competing = new Competing(seat);
        raiding = new Raiding(seat);
        drawing = new Drawing(seat);
        befriending = new Befriending(seat);
        growing = new Growing(seat, band);
        shopping = new Shopping(seat, growing);
        questing = new Questing(seat, band, growing);
    }

    private Habits Habits => seat.Habits;

    private Diary Diary => seat.Diary;

    /// <summary>The whole story, with <see cref="BareHands"/>.</summary>
    /// <param name="host">With the battle's tables loaded.</param>
    public static Diary Play(HeadlessHost host, Habits habits, int seed, DayOfWeek firstDay)
    {
        using var server = OpenServer(habits, seed, firstDay);
        Chance.Seed(server.Settings.Seed!.Value);

        var diary = new Diary(seed, firstDay);
        new SimulatedPlayer(new Seat(server, new BareHands(server, habits, host), habits, diary)).PlayTheStory();
        return server.Log.Errors.FirstOrDefault() is { } error ? throw new InvalidOperationException($"{diary}: {error}") : diary;
    }

    /// <summary>At the hour of the first sitting.</summary>
    /// <param name="seed">Also chooses among four weeks to begin in, since festivals and bonus cards follow the calendar.</param>
    internal static TestServer OpenServer(Habits habits, int seed, DayOfWeek firstDay)
    {
        var server = new TestServer();
        server.Kill();
        server.Settings = server.Settings with { Seed = seed * 7 + (int)firstDay, Townspeople = habits.Company };
        server.Now = ASunday.AddDays(seed % 4 * 7 + (int)firstDay).AddHours(habits.Hour);
        server.Start();
        return server;
    }

    /// <param name="afterASitting">What else is done before the program is ended for the day.</param>
    internal void PlayTheStory(Action? afterASitting = null)
    {
        var began = seat.Time;
        while (Diary.Day == 0 || (!questing.IsStoryOver && Diary.Day < Habits.GivesUpAfterDays))
        {
            var evening = began.AddDays(Diary.Day++);
            if (evening == began) PassTheTutorial();
            else seat.ComeBack(evening);
            SitUntil(evening + (evening == began ? Habits.FirstSitting : Habits.Sitting));
            afterASitting?.Invoke();
        }
    }

    internal void TakeRewards() => collecting.TakeRewards();

    private void PassTheTutorial()
    {
        seat.Register();
        if (seat.Me.State<TutorialProgress>().Step != TutorialSteps.Finished)
        {
            band.LineUp();
            growing.Grow();
            questing.TryNext();
            drawing.TakeTheTreat();
            seat.Do(new Wish.EndTheTutorial());
        }

        seat.Spend(Habits.Tutorial - Diary.Played);
    }

    private void SitUntil(DateTimeOffset end)
    {
        var battlesBefore = Diary.Battles;
        collecting.Arrive();

        // One line is all that the daily mission asks.
        seat.Do(new Wish.Say("こんばんは"));
        competing.FightInTheArena();
        BetweenQuests();
        while (seat.Time < end && questing.TryNext())
        {
            collecting.TakeRewards();
            NoteAClearedChapter();
            BetweenQuests();
        }

        befriending.LookInOnFriends();
        if (Diary.Battles == battlesBefore) Diary.DaysWithoutAQuest.Add(Diary.Day);
    }

    private void BetweenQuests()
    {
        raiding.LookAtTheWall();
        drawing.DrawAll();
        band.LineUp();
        shopping.BuyWhatIsLacking();
        growing.Grow();
        band.WearDiscs();
        collecting.TakeRewards();
    }

    private void NoteAClearedChapter()
    {
        if (Merits.Total(seat.Me, Merit.ChaptersCleared) > Diary.Chapters.Count)
            Diary.Chapters.Add(new(Diary.Day, Diary.Played.TotalMinutes, seat.Me.Rank, band.Level, Diary.Crystals, Diary.Gold));
    }
}
