using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

/// <summary>
/// Seats for townspeople that follow the test's script in place of playing. By themselves they only get ready, take their turns,
/// and go on when somebody has left.
/// </summary>
public sealed class ScriptedSeats : ISeatSource
{
    /// <summary>How many seats there are.</summary>
    public int Limit { get; set; } = SeatPool.Most;

    /// <summary>The seats that a match uses now, in the order of its places.</summary>
    public List<Seat> Lent { get; } = [];

    public bool Prepare(int count) => Lent.Count + count <= Limit;

    public IBattleSeat Take()
    {
        Lent.Add(new Seat());
        return Lent[^1];
    }

    public void GiveBack(IBattleSeat seat) => Assert.True(Lent.Remove((Seat)seat));

    public sealed class Seat : IBattleSeat
    {
        // The last seconds before the verdict, in which the seat no longer takes turns.
        private const double LastBlowTakes = 3;

        private readonly List<SeatWord> unsaid = [new(SeatWordKind.Ready)];

        /// <summary>The match that the seat was given, and its place there.</summary>
        public SeatBriefing Briefing { get; private set; } = null!;

        /// <summary>The pushes that the seat has got, each with its type and content.</summary>
        public List<string> Heard { get; } = [];

        /// <summary>Whether the seat throws at its next step.</summary>
        public bool IsBroken { get; set; }

        /// <summary>How the seat says the match has ended, and after how many seconds of playing.</summary>
        public (double Seconds, SeatWordKind Kind) Verdict { get; set; } = (99, SeatWordKind.Drawn);

        public double SecondsPlayed { get; private set; }

        /// <summary>Has the seat say something at its next step.</summary>
        public void Say(SeatWordKind kind, string text = "") => unsaid.Add(new(kind, text));

        public void Join(SeatBriefing briefing) => Briefing = briefing;

        public void Leave() { }

        public IReadOnlyList<SeatWord> Step(IReadOnlyList<(PvpPushType Type, string Content)> pushes, double seconds)
        {
            if (IsBroken) throw new InvalidOperationException("broken");
            Heard.AddRange(pushes.Select(push => $"{push.Type} {push.Content}".Trim()));
            SecondsPlayed += seconds;
            if (SecondsPlayed >= Verdict.Seconds) Say(Verdict.Kind);
            else if (SecondsPlayed < Verdict.Seconds - LastBlowTakes) Fight([.. pushes.Select(push => push.Type)]);
            List<SeatWord> said = [.. unsaid];
            unsaid.Clear();
            return said;
        }

        private void Fight(List<PvpPushType> news)
        {
            if (news.Contains(PvpPushType.Escape)) Say(SeatWordKind.Turn);
            if (!news.Contains(PvpPushType.Turn)) return;
            var team = JsonNode.Parse(Briefing.Team)!;
            var leader = team["unit_data"]![0]!["unitId"];
            Say(SeatWordKind.Command, $$"""{"attacker":[{{leader}}],"playerId":{{team["playerId"]}}}""");
        }
    }
}
