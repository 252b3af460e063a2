namespace Yorunami.Server;

/// <summary>
/// A townsperson logs in and does what the features have for them. That happens once in each quarter of the
/// day in which they are awake.
/// </summary>
[Stored("visit")]
internal sealed class Visit(Town town, PlayerStore players, Features features, Dice dice) : Deed
{
    // The deeds that a visit books should still happen while the visitor is awake. So it leaves them the end of the quarter.
    private const int MinutesForDeeds = 30;
    private const int LatestStartMilliseconds = (int)DayQuarters.LengthMilliseconds - MinutesForDeeds * 60_000;

    /// <summary>How late a visit may still be caught up on. Some deeds that it books have the same limit.</summary>
    public static TimeSpan LongestDelay { get; } = TimeSpan.FromDays(7);

    public override TimeSpan Patience => LongestDelay;

    public override void Run(Appointment appointment)
    {
        if (!town.IsLively || town.Find(appointment.Who) is not { } visitor) return;

        players.Get(visitor.Id).LastLogin = appointment.Due;
        foreach (var feature in features.With<ITownLife>()) feature.OnTownspersonLogin(visitor);
    }

    public override long? NextAfter(Appointment appointment)
    {
        var visitor = town.IsLively ? town.Find(appointment.Who) : null;
        if (visitor is null || visitor.Hours == Hours.Never) return null;

        var quarter = DayQuarters.StartOf(appointment.Due) + DayQuarters.LengthMilliseconds;
        while (!visitor.IsAwake(quarter)) quarter += DayQuarters.LengthMilliseconds;

        return quarter + dice.Between(0, LatestStartMilliseconds);
    }
}
