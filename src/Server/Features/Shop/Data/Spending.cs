namespace Yorunami.Server;

/// <summary>A player's date of birth. A minor may spend only a certain amount of real money in a month.</summary>
[Stored("Spending")]
internal sealed class Spending
{
    private static readonly (int YoungerThan, int Yen)[] Allowances = [(16, 5_000), (18, 20_000)];

    public DateOnly? Birthday { get; set; }

    /// <summary>
    /// How many yen the player may still spend in the present month, or one of the two special values of <see cref="BirthDate"/>.
    /// </summary>
    public int AllowanceAt(long now, MonthsSpending month)
    {
        if (Birthday is not { } birth) return BirthDate.NotGivenYet;

        var today = DateOnly.FromDateTime(GameCalendar.Local(now).DateTime);
        return Allowances.Where(band => today < birth.AddYears(band.YoungerThan))
            .Select(band => Math.Max(band.Yen - month.Yen, 0))
            .FirstOrDefault(BirthDate.NoLimit);
    }
}
