namespace Yorunami.Server.Tests;

/// <summary>Seats that get ready by themselves, and otherwise say what the test puts into their mouths.</summary>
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
            List<SeatWord> said = [.. unsaid];
            unsaid.Clear();
            return said;
        }
    }
}
