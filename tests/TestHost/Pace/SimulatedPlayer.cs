using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>
/// Plays the story from registration to its end, without paying, in one sitting a day and through the <see cref="IHands"/> of a
/// seat. To add something that players do between two quests, add a line to <see cref="BetweenQuests"/>.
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

    /// <summary>Plays the whole story with <see cref="BareHands"/>, and returns the player's diary.</summary>
    /// <param name="host">The host that runs the battles. The battle's tables have to be loaded in it.</param>
    public static Diary Play(HeadlessHost host, Habits habits, int seed, DayOfWeek firstDay)
    {
        using var server = OpenServer(habits, seed, firstDay);
        Chance.Seed(server.Settings.Seed!.Value);

        var diary = new Diary(seed, firstDay);
        var hands = new BareHands(server, habits, host);
        new SimulatedPlayer(new Seat(server, hands, habits, diary)).PlayTheStory();
        if (server.Log.Errors.FirstOrDefault() is { } error) throw new InvalidOperationException($"{diary}: {error}");

        return diary;
    }

    /// <summary>Starts a server whose clock stands at the hour of the player's first sitting.</summary>
    /// <param name="seed">
    /// Decides how chance falls, and in which of four weeks the player begins, since festivals and bonus cards follow the
    /// calendar.
    /// </param>
    internal static TestServer OpenServer(Habits habits, int seed, DayOfWeek firstDay)
    {
        var server = new TestServer();
        server.Kill();
        server.Settings = server.Settings with { Seed = seed * 7 + (int)firstDay, Townspeople = habits.Company };
        server.Now = ASunday.AddDays(seed % 4 * 7 + (int)firstDay).AddHours(habits.Hour);
        server.Start();
        return server;
    }

    /// <summary>Plays a sitting a day until the story is over or the player gives up.</summary>
    /// <param name="afterASitting">Runs at the end of each sitting, before the program ends for the day.</param>
    internal void PlayTheStory(Action? afterASitting = null)
    {
        var began = seat.Time;
        while (Diary.Day == 0 || (!questing.IsStoryOver && Diary.Day < Habits.GivesUpAfterDays))
        {
            var evening = began.AddDays(Diary.Day);
            Diary.Day++;
            var isFirst = evening == began;
            if (isFirst) PassTheTutorial();
            else seat.ComeBack(evening);

            SitUntil(evening + (isFirst ? Habits.FirstSitting : Habits.Sitting));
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

        // The daily mission for the chat asks for one line.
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
