namespace Yorunami.Server;

/// <summary>
/// Tells the features and the client when a new day, week or month has begun for a player. At a player's very first login all
/// periods begin; after the clock was set back none does.
/// </summary>
internal sealed class Periods(Features features, Updates updates, GameClock clock)
{
    private static readonly Period[] All = Enum.GetValues<Period>();

    public void BeginNewOnes(Player player)
    {
        var last = player.PeriodsTurned;
        foreach (var period in All.Where(period => GameCalendar.StartOf(period, clock.Now) > last))
        {
            player.PeriodsTurned = clock.Now;
            updates.NoteNewPeriod(player.Id, period);
            features.All.ForEach(feature => feature.OnNewPeriod(player, period));
        }
    }
}
