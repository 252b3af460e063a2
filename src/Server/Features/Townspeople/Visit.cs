namespace Yorunami.Server;

/// <summary>Once in each of their quarters of the day, townspeople log in and do what the features have for them.</summary>
[Stored("visit")]
internal sealed class Visit(Town town, PlayerStore players, Features features, Dice dice) : Deed
{
    // What a visit books shall still happen while the visitor is awake.
    private const int LatestStart = (int)DayQuarters.Length - 30 * 60_000;

    /// <summary>After so long, a visit and what belongs to it is no longer caught up on.</summary>
    public static TimeSpan Staleness { get; } = TimeSpan.FromDays(7);

    public override TimeSpan Patience => Staleness;

    public override void Run(Appointment appointment)
    {
        if (town.IsLively && town.Find(appointment.Who) is { } visitor)
        {
            players.Get(visitor.Id).LastLogin = appointment.Due;
            foreach (var feature in features.With<ITownLife>()) feature.OnVisit(visitor);
        }
    }

    public override long? NextAfter(Appointment appointment)
    {
        if (!town.IsLively || town.Find(appointment.Who) is not { Hours: not Hours.Never } visitor) return null;
        var quarter = DayQuarters.StartOf(appointment.Due) + DayQuarters.Length;
        while (!visitor.IsAwake(quarter)) quarter += DayQuarters.Length;

        return quarter + dice.Between(0, LatestStart);
    }
}
