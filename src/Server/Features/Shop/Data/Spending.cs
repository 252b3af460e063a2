namespace Yorunami.Server;

/// <summary>Real money: a minor may spend only so much of it in a month.</summary>
[Stored("Spending")]
internal sealed class Spending
{
    private static readonly (int YoungerThan, int Yen)[] Allowances = [(16, 5_000), (18, 20_000)];

    public DateOnly? Birthday { get; set; }

    /// <summary>In the month of the last order.</summary>
    public int Spent { get; set; }

    public long LastOrder { get; set; }

    /// <summary>What is left this month, or one of the two marks of <see cref="BirthDate"/>.</summary>
    public int AllowanceAt(long now)
    {
        if (Birthday is not { } birth)
        {
            return BirthDate.NotGivenYet;
        }

        var today = DateOnly.FromDateTime(GameCalendar.Local(now).DateTime);
        return Allowances.Where(band => today < birth.AddYears(band.YoungerThan))
            .Select(band => Math.Max(band.Yen - SpentAt(now), 0))
            .FirstOrDefault(BirthDate.NoLimit);
    }

    public bool Allows(int price, long now) => AllowanceAt(now) is var left && (left == BirthDate.NoLimit || left >= price);

    public void Add(int price, long now) => (Spent, LastOrder) = (int.CreateSaturating((long)SpentAt(now) + price), now);

    private int SpentAt(long now) => GameCalendar.IsSame(Period.Month, LastOrder, now) ? Spent : 0;
}
