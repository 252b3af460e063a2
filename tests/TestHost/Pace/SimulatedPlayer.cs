using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>
/// Plays the story from registration to its end, without paying: one sitting a day, through the server's requests
/// and the real battle. Whatever else a player does between two quests is one more line in <see cref="BetweenQuests"/>.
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

    private SimulatedPlayer(Seat seat, HeadlessHost host)
    {
        this.seat = seat;
        band = new Band(seat);
        collecting = new Collecting(seat);
        competing = new Competing(seat);
        drawing = new Drawing(seat);
        befriending = new Befriending(seat);
        growing = new Growing(seat, band);
        shopping = new Shopping(seat, growing);
        questing = new Questing(seat, band, growing, new Fighting(seat, band, host));
    }

    private Habits Habits => seat.Habits;

    private Diary Diary => seat.Diary;

    /// <param name="host">With the battle's tables loaded.</param>
    /// <param name="seed">Also chooses among four weeks to begin in, since festivals and bonus cards follow the calendar.</param>
    public static Diary Play(HeadlessHost host, Habits habits, int seed, DayOfWeek firstDay)
    {
        using var server = new TestServer();
        server.Kill();
        server.Settings = server.Settings with { Seed = seed * 7 + (int)firstDay, Townspeople = habits.Company };
        server.Now = ASunday.AddDays(seed % 4 * 7 + (int)firstDay).AddHours(habits.Hour);
        server.Start();
        Chance.Seed(server.Settings.Seed.Value);

        var diary = new Diary(seed, firstDay);
        new SimulatedPlayer(new Seat(server, habits, diary), host).PlayTheStory();
        return server.Log.Errors.FirstOrDefault() is { } error ? throw new InvalidOperationException($"{diary}: {error}") : diary;
    }

    private void PlayTheStory()
    {
        var began = seat.Time;
        Diary.Day = 1;
        PassTheTutorial();
        SitUntil(began + Habits.FirstSitting);
        while (!questing.IsStoryOver && Diary.Day < Habits.GivesUpAfterDays)
        {
            var evening = began.AddDays(Diary.Day++);
            seat.ComeBack(evening);
            SitUntil(evening + Habits.Sitting);
        }
    }

    private void PassTheTutorial()
    {
        seat.Register();
        band.LineUp();
        growing.Grow();
        questing.TryNext();
        drawing.TakeTheTreat();
        seat.Spend(Habits.Tutorial - Diary.Played);
        seat.Do(ApiPaths.SET_TUTOTIAL_STEP_VALUE, new { tutorialStep = TutorialProgress.Finished });
    }

    private void SitUntil(DateTimeOffset end)
    {
        var battlesBefore = Diary.Battles;
        new Chatting(seat).SayGoodEvening();
        collecting.Arrive();
        competing.FightInTheArena();
        BetweenQuests();
        while (seat.Time < end && questing.TryNext())
        {
            collecting.TakeRewards();
            NoteAClearedChapter();
            BetweenQuests();
        }

        new Raiding(seat, band).LookInOnTheRaid();
        befriending.LookInOnFriends();
        new Joining(seat).JoinAGuild();
        new Listening(seat).LikeASong();
        if (Diary.Battles == battlesBefore) Diary.DaysWithoutAQuest.Add(Diary.Day);
    }

    private void BetweenQuests()
    {
        drawing.DrawAll();
        band.LineUp();
        shopping.BuyWhatIsLacking();
        growing.Grow();
        band.WearDiscs();
        collecting.TakeRewards();
    }

    private void NoteAClearedChapter()
    {
        if (Feats.Total(seat.Me, Feat.ChaptersCleared) > Diary.Chapters.Count)
        {
            Diary.Chapters.Add(new(Diary.Day, Diary.Played.TotalMinutes, seat.Me.Rank, band.Level, Diary.Crystals, Diary.Gold));
        }
    }
}
