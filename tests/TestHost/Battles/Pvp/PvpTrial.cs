using System.Text.Json.Nodes;
using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>
/// Plays PVP matches through the real server, from the search for other players to the report of the result. Each person has a
/// client and a connection of their own, and townspeople take the places that remain.
/// </summary>
public sealed class PvpTrial : IDisposable
{
    private const int LongestFrames = 60 * 200, FramesATick = 3;

    private static readonly TimeSpan UntilATownspersonStepsIn = TimeSpan.FromSeconds(15.1);

    private readonly List<TrialPerson> persons;
    private readonly WatchedSeats seats;
    private readonly bool isDuel;

    /// <param name="places">2 or 4.</param>
    public PvpTrial(int places, int personCount, PvpConditions conditions)
    {
        isDuel = places == 2;
        Server = new TestServer(townspeople: personCount < places ? Townspeople.Still : Townspeople.Absent);
        seats = new WatchedSeats(Server.Settings.Seats!);
        Server.Settings = Server.Settings with { Seats = seats };
        Server.Restart();
        persons = [.. Enumerable.Range(1, personCount).Select(number =>
            new TrialPerson(Server, $"DJ{number}", conditions, isDrawn: number == 1 && conditions.IsFirstDrawn)
            {
                IsUnreliable = number == personCount && conditions.IsLastUnreliable,
            })];
    }

    public TestServer Server { get; }

    /// <summary>
    /// Whether each person is paired with a townsperson before the next one searches, so that the persons meet as rivals.
    /// </summary>
    public bool PairsWithTownspeople { get; init; }

    public IEnumerable<(int Wins, int Defeats, int Draws)> Booked => persons
        .Select(person => Server.Read(person.Id, player => player.State<PvpRecord>().Ever))
        .Select(ever => (ever.Wins, ever.Defeats, ever.Draws));

    /// <returns>What each client has seen of the match: first the persons' clients, then those of townspeople.</returns>
    public List<SeenMatch> Play(int seed)
    {
        var jitter = new Random(seed);
        seats.Seen.Clear();
        foreach (var person in persons)
        {
            person.Search(isDuel, jitter);
            if (PairsWithTownspeople) Server.Advance(UntilATownspersonStepsIn);
        }

        for (var frame = 0; frame < LongestFrames && persons.Exists(person => person.IsAwaited); frame++)
        {
            persons.ForEach(person => person.PlayFrame(frame));
            if (frame % FramesATick == 0) Server.Now += GameServer.TickInterval;
        }

        persons.ForEach(person => person.HangUp());
        Server.Advance(GameServer.TickInterval);
        return [.. persons.Select(person => person.Seen), .. seats.Seen];
    }

    public void Dispose()
    {
        persons.ForEach(person => person.Dispose());
        Server.Dispose();
    }

    private sealed class WatchedSeats(ISeatSource real) : ISeatSource
    {
        public List<SeenMatch> Seen { get; } = [];

        public bool Prepare(int count) => real.Prepare(count);

        public IBattleSeat Take()
        {
            Seen.Add(new SeenMatch());
            return new WatchedSeat(real.Take(), Seen[^1]);
        }

        public void GiveBack(IBattleSeat seat) => real.GiveBack(((WatchedSeat)seat).Real);
    }

    private sealed record WatchedSeat(IBattleSeat Real, SeenMatch Seen) : IBattleSeat
    {
        private int playerId;

        public void Join(SeatBriefing briefing)
        {
            playerId = (int)JsonNode.Parse(briefing.Team)!["playerId"]!;
            Real.Join(briefing);
        }

        public void Leave() => Real.Leave();

        public IReadOnlyList<SeatWord> Step(IReadOnlyList<(PvpPushType Type, string Content)> pushes, double seconds)
        {
            var words = Real.Step(pushes, seconds);
            foreach (var word in words)
            {
                switch (word.Kind)
                {
                    case SeatWordKind.Command:
                        Seen.CountCommand(word.Text, playerId);
                        break;
                    case SeatWordKind.Won or SeatWordKind.Lost or SeatWordKind.Drawn:
                        Seen.IsWon = word.Kind == SeatWordKind.Won;
                        Seen.End = word.Text;
                        break;
                }
            }

            return words;
        }
    }
}
