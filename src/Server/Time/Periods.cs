namespace Yorunami.Server;

/// <summary>
/// Turns a player's periods. All of them turn at a player's very first login; a clock that is set back
/// turns none.
/// </summary>
internal sealed class Periods(Features features, GameClock clock)
{
    private static readonly Period[] All = Enum.GetValues<Period>();

    public void Turn(Player player)
    {
        var last = player.PeriodsTurned;
        foreach (var period in All.Where(period => GameCalendar.StartOf(period, clock.Now) > last))
        {
            player.PeriodsTurned = clock.Now;
            features.All.ForEach(feature => feature.OnTurn(player, period));
        }
    }
}
