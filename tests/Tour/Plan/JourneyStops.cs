namespace Yorunami.Tour;

public static class JourneyStops
{
    /// <summary>Starts the game and goes to a stop of the tour, for a journey that goes on from there.</summary>
    /// <param name="vary">Changes the stop before, as by giving it another player.</param>
    public static void StartAt(this Journey game, string stop, Func<Stop, Stop>? vary = null)
    {
        var goal = Itinerary.Named(stop);
        if (vary is not null) goal = vary(goal);
        new Visit(game, goal).Arrive();
    }
}
