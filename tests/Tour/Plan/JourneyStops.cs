namespace Yorunami.Tour;

public static class JourneyStops
{
    /// <summary>From the first frame to a stop of the tour, for a journey that goes on from there.</summary>
    /// <param name="vary">Gives it another player, or arranges more.</param>
    public static void StartAt(this Journey game, string stop, Func<Stop, Stop>? vary = null) =>
        new Visit(game, vary?.Invoke(Itinerary.Named(stop)) ?? Itinerary.Named(stop)).Arrive();
}
