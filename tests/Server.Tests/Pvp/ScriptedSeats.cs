using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

/// <summary>
/// Seats that get ready by themselves, fight on when somebody has gone, and otherwise say what the test puts into their mouths.
/// </summary>
public sealed class ScriptedSeats : ISeatSource
{
    public int Limit { get; set; } = SeatPool.Most;

    /// <summary>Those that are lent, in the order of the match's places.</summary>
    public List<Seat> Lent { get; } = [];

    public bool HasFree(int count) => Lent.Count + count <= Limit;

    public IBattleSeat Take()
    {
        Lent.Add(new Seat());
        return Lent[^1];
    }

    public void GiveBack(IBattleSeat seat) => Assert.True(Lent.Remove((Seat)seat));

    public sealed class Seat : IBattleSeat
    {
        private const double LastBlowTakes = 3;

        private readonly List<SeatWord> unsaid = [new(SeatWordKind.Ready)];

        public SeatOrder Order { get; private set; } = null!;

        public List<string> Heard { get; } = [];

        public bool IsBroken { get; set; }

        /// <summary>What it says when it has played so long.</summary>
        public (double Seconds, SeatWordKind Kind) Verdict { get; set; } = (99, SeatWordKind.Tied);

        public double Played { get; private set; }

        public void Say(SeatWordKind kind, string text = "") => unsaid.Add(new(kind, text));

        public void Join(SeatOrder order) => Order = order;

        public void Leave() { }

        public IReadOnlyList<SeatWord> Step(IReadOnlyList<(PvpPushType Type, string Content)> pushes, double seconds)
        {
            if (IsBroken) throw new InvalidOperationException("broken");
            Heard.AddRange(pushes.Select(push => $"{push.Type} {push.Content}".Trim()));
            if ((Played += seconds) >= Verdict.Seconds) Say(Verdict.Kind);
            else if (Played < Verdict.Seconds - LastBlowTakes) Fight([.. pushes.Select(push => push.Type)]);
            List<SeatWord> said = [.. unsaid];
            unsaid.Clear();
            return said;
        }

        private void Fight(List<PvpPushType> news)
        {
            if (news.Contains(PvpPushType.Escape)) Say(SeatWordKind.Turn);
            if (!news.Contains(PvpPushType.Turn)) return;
            var team = JsonNode.Parse(Order.Team)!;
            Say(SeatWordKind.Command, $$"""{"attacker":[{{team["unit_data"]![0]!["unitId"]}}],"playerId":{{team["playerId"]}}}""");
        }
    }
}
