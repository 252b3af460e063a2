namespace Yorunami.Server;

/// <summary>Real money: a minor may spend only so much of it in a month.</summary>
[Stored("Spending")]
internal sealed class Spending
{
    private static readonly (int YoungerThan, int Yen)[] Allowances = [(16, 5_000), (18, 20_000)];

    public DateOnly? Birthday { get; set; }

    /// <returns>What is left of the month, or one of the two marks of <see cref="BirthDate"/>.</returns>
    public int AllowanceAt(long now, MonthsSpending month)
    {
        if (Birthday is not { } birth) return BirthDate.NotGivenYet;
        var today = DateOnly.FromDateTime(GameCalendar.Local(now).DateTime);
        return Allowances.Where(band => today < birth.AddYears(band.YoungerThan))
            .Select(band => Math.Max(band.Yen - month.Yen, 0))
            .FirstOrDefault(BirthDate.NoLimit);
    }
}
