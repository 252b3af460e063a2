/*
 * Books small deeds in the agenda, lets time pass in different ways and reads back what they did.
 * Visit, Chore and Dawdle write to the Journal, a feature with a table of its own, which Lines
 * reads in the order of writing. The tests drive time by hand: setting Now jumps, Advance goes in
 * small steps, and Kill and Start break the run. Deeds that are due are done by a tick or before a
 * request is answered.
 */
namespace Yorunami.Server.Tests;

/// <summary>
/// Deeds, which the server does by itself at booked times. They are all done, whether the server runs or not and however time
/// passes.
/// </summary>
public sealed class AgendaTests() : ServerTest(Extras)
{
    private const long Minute = 60_000, Hour = 60 * Minute;

    /// <summary>
    /// Static, because an argument to the base constructor cannot use instance members.
    /// </summary>
    private static readonly Type[] Extras = [typeof(Journal), typeof(Visit), typeof(Chore), typeof(Dawdle)];

    /// <summary>
    /// Looked up at each use, so that no agenda from before a Kill is used after the next Start.
    /// </summary>
    private Agenda Agenda => Server.Get<Agenda>();

    [Fact]
    public void AWeekLeavesTheSameRowsInOneJumpInSmallStepsAndWithKillsBetween()
    {
        var jumped = WeekOf(seed: 1, server => server.Now += TimeSpan.FromDays(7));

        // A visitor comes again after 75 minutes on average, which makes about 134 visits in the
        // 10,080 minutes of a week and about 400 for three visitors.
        Assert.InRange(jumped.Count, 200, 2000);
        Assert.Equal(jumped, WeekOf(seed: 1, server => server.Advance(TimeSpan.FromDays(7))));
        Assert.Equal(jumped, WeekOf(seed: 1, server =>
        {
            // The new seed must change nothing: the dice go on from what is stored, and a server
            // that took its seed anew at a start would leave other rows.
            server.Settings = server.Settings with { Seed = 99 };
            for (var day = 0; day < 7; day++)
            {
                server.Kill();
                server.Now += TimeSpan.FromDays(1);
                server.Start();
                server.Tick();
            }

            // A tick may stop with deeds still waiting. Setting the clock lets them be done, as
            // the single jump above shows, so this finishes the last day without moving time.
            server.Now = server.Now;
        }));
        Assert.NotEqual(jumped, WeekOf(seed: 2, server => server.Now += TimeSpan.FromDays(7)));
    }

    [Fact]
    public void AfterAYearALoginFindsTheLastWeekLivedAndNoPatientDeedMissed()
    {
        var began = Now;
        Server.Do(() => Agenda.Book<Visit>(Now + Hour, who: 1));
        Server.Do(() => Agenda.Book<Chore>(Now + Minute, Sora.PlayerId, 5, "patient"));
        Server.Kill();
        Server.Now += TimeSpan.FromDays(365);
        Server.Start();

        Assert.Equal(10_005, (int)LogInAgain().Player["gold"]!);
        var lines = Lines(Server);
        // The chore was missed by a year, yet its line bears the time it was due, because the
        // clock shows a deed its own time while it runs.
        Assert.Equal((began + Minute, "patient"), lines[0]);
        // Visits older than their patience of seven days are passed over. The first one made up
        // for lies within two hours of that limit, the longest gap between two visits.
        Assert.InRange(Now - lines[1].Time, 7 * 24 * Hour - 2 * Hour, 7 * 24 * Hour);
        Assert.InRange(Now - lines[^1].Time, 0, 2 * Hour);
    }

    [Theory]
    [InlineData("refuses", 0)]
    [InlineData("throws", 3)]
    public void ADeedThatFailsLeavesNothingButItsNextTime(string note, int errors)
    {
        Server.Do(() => Agenda.Book<Chore>(Now + Hour, Sora.PlayerId, 5, note));
        Server.Advance(TimeSpan.FromHours(3));

        // The chore is tried after one, two and three hours. Each time it writes a line and gives
        // 5 gold before it fails, and both are undone. A refusal is not logged as an error, but
        // another exception is, hence 0 and 3.
        Assert.Equal((10_000, 0, errors), (Read(player => player.Gold), Lines(Server).Count, Server.Log.Errors.Count));
        Assert.Equal(Now + Hour, Server.Do(() => Agenda.DueOf<Chore>(Sora.PlayerId, 5)));
        Assert.ThrowsAny<Exception>(() => Server.Act<Chore>("ソラ", 5, note));
        Server.Log.Errors.Clear();
    }

    [Fact]
    public void ABookingFallsWithItsTransactionAndCanBeCancelled()
    {
        // The call after the booking fails, which ends the transaction, so this 1 gold must never
        // arrive.
        CodeOf(player =>
        {
            Agenda.Book<Chore>(Now + Minute, player.Id, 1);
            player.Unit(7);
        });
        // The subject, here the gold, tells bookings of one deed and player apart, so the second
        // 300 is not booked again.
        Change(player => Array.ForEach([20, 300, 300], gold => Agenda.BookOnce<Chore>(Now + Minute, player.Id, gold)));
        Change(player => Agenda.Cancel<Chore>(player.Id, 20));
        Server.Act<Chore>("ソラ", 4000);
        Server.Advance(TimeSpan.FromMinutes(1));

        // 10,000 to begin with, 300 booked once and 4,000 given at once make 14,300. The fallen
        // booking would show as 1 more, the cancelled one as 20 and a double one as 300.
        Assert.Equal(14_300, (int)NextReply().Player["gold"]!);
    }

    [Fact]
    public void ADeedThatThisGameDoesNotKnowIsLoggedAndDropped()
    {
        Server.Do(() => Agenda.Book("gone", new Appointment(Now)));
        Server.Advance(TimeSpan.FromSeconds(1));

        // A single error after a whole second of ticks shows that the booking is dropped and not
        // tried again.
        Assert.Contains("gone", Assert.Single(Server.Log.Errors));
        Server.Log.Errors.Clear();
    }

    [Fact]
    public void ATickLeavesALongBacklogToTheNextAndARequestFinishesIt()
    {
        Server.Do(() => Array.ForEach([1, 2, 3], who => Agenda.Book<Dawdle>(Now, who)));

        Assert.True(Server.Tick());
        // One deed already uses up the tick's time, so the other two wait. Reading the lines does
        // not run them, but the request that follows does.
        Assert.Single(Lines(Server));
        NextReply();
        Assert.Equal(["1", "2", "3"], Lines(Server).Select(line => line.Text));
    }

    [Fact]
    public void AnIdleTickMovesTheFeaturesAndAllocatesNothing()
    {
        Server.Do(() => Agenda.Book<Visit>(Now + Hour));
        // The first second lets whatever allocates only once do so before the measuring begins.
        // The visit is booked but not due, so the agenda is not empty.
        Server.Advance(TimeSpan.FromSeconds(1));
        var before = GC.GetAllocatedBytesForCurrentThread();
        Server.Advance(TimeSpan.FromSeconds(10));

        // Eleven seconds at 20 ticks each make 220. The bytes are read first, so that looking up
        // the journal does not count.
        Assert.Equal((0, 220), (GC.GetAllocatedBytesForCurrentThread() - before, Server.Get<Journal>().Ticks));
    }

    // What three visitors do in a week on a new server.
    // live: Lets the week pass.
    private static List<(long Time, string Text)> WeekOf(int seed, Action<TestServer> live)
    {
        using var server = new TestServer(extras: Extras);
        // The server has already begun a store when it is made. The files are deleted while it is
        // down, so that the next start begins a new store with the wanted seed.
        server.Kill();
        Array.ForEach(Directory.GetFiles(server.Settings.StoreFolder), File.Delete);
        server.Settings = server.Settings with { Seed = seed };
        server.Start();
        server.Do(() => Array.ForEach([1, 2, 3], who => server.Get<Agenda>().Book<Visit>(server.Get<GameClock>().Now, who)));
        live(server);
        Assert.Empty(server.Log.Errors);
        return Lines(server);
    }

    // The lines of the journal, in which the deeds of these tests note what they do.
    private static List<(long Time, string Text)> Lines(TestServer server) =>
        server.Do(() => server.Get<Database>().Rows<(long, string)>("SELECT time, text FROM journal ORDER BY rowid"));

    /// <summary>
    /// Writes to the game's own database, so a line is undone together with the deed that wrote it.
    /// </summary>
    private sealed class Journal(Database database, GameClock clock) : Feature
    {
        public int Ticks { get; private set; }

        public override IEnumerable<Migration> Migrations => [new("journal-1", "CREATE TABLE journal (time INTEGER, text TEXT)")];

        public void Write(string text) => database.Execute("INSERT INTO journal VALUES ($1, $2)", clock.Now, text);

        public override void OnTick() => Ticks++;
    }

    // A deed that recurs after half an hour to two hours. What was missed is made up for a week at most.
    [Stored("test-visit")]
    private sealed class Visit(Journal journal, Dice dice) : Deed
    {
        public override TimeSpan Patience => TimeSpan.FromDays(7);

        public override void Run(Appointment appointment) => journal.Write($"{appointment.Who} throws {dice.Between(1, 1000)}");

        /// <summary>
        /// Counts from the time the visit was due and not from when it ran, so a late run does not
        /// shift the ones after it.
        /// </summary>
        public override long? NextAfter(Appointment appointment) => appointment.Due + dice.Between(30, 120) * Minute;
    }

    // A deed that gives a player gold, or fails if its note says so. Then it is tried again an hour later.
    [Stored("test-chore")]
    private sealed class Chore(Journal journal, PlayerStore players, Economy economy) : Deed
    {
        /// <summary>
        /// Fails only after writing and giving, so that a test can see both undone.
        /// </summary>
        public override void Run(Appointment appointment)
        {
            journal.Write(appointment.Note);
            economy.Give(players.Get(appointment.Who), Gift.Gold((int)appointment.Subject));
            Refusal.Unless(appointment.Note != "refuses", ApiInfoCode.Gone);
            ArgumentOutOfRangeException.ThrowIfEqual(appointment.Note, "throws");
        }

        /// <summary>
        /// Null means that the deed does not come again.
        /// </summary>
        public override long? NextAfter(Appointment appointment) =>
            appointment.Note is "refuses" or "throws" ? appointment.Due + Hour : null;
    }

    // A deed that takes longer than a tick may.
    [Stored("test-dawdle")]
    private sealed class Dawdle(Journal journal) : Deed
    {
        public override void Run(Appointment appointment)
        {
            // Takes real time, not the game's, because that is what limits a tick.
            Thread.Sleep(10);
            journal.Write($"{appointment.Who}");
        }
    }
}
