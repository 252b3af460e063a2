namespace Yorunami.Server;

/// <summary>
/// Tells features and client when a player's periods have turned. All of them turn at a player's very first login; a clock that
/// is set back turns none.
/// </summary>
internal sealed class Periods(Features features, Updates updates, GameClock clock)
{
    private static readonly Period[] All = Enum.GetValues<Period>();

    public void Turn(Player player)
    {
        var last = player.PeriodsTurned;
        foreach (var period in All.Where(period => GameCalendar.StartOf(period, clock.Now) > last))
        {
            player.PeriodsTurned = clock.Now;
            updates.NoteTurn(player.Id, period);
            features.All.ForEach(feature => feature.OnTurn(player, period));
        }
    }
}
