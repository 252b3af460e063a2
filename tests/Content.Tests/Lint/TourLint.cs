/*
 * Compares the views in the game's assembly, found by reflection, with the stops of the itinerary,
 * and checks that each stop can be looked up and routed to.
 */
using Yorunami.Tour;

namespace Yorunami.Content.Tests;

/// <summary>The tests' tour visits every screen of the game.</summary>
public sealed class TourLint
{
    [Fact]
    public void EveryViewHasAStopInTheTour()
    {
        // A stop at a derived view also counts for the views it inherits from. Abstract views and
        // those marked with NoWayIn need none.
        var unvisited = typeof(GameView).Assembly.GetTypes()
            .Where(view => view.IsSubclassOf(typeof(GameView)) && !view.IsAbstract)
            .Where(view => !view.IsDefined(typeof(NoWayInAttribute), inherit: false))
            .Where(view => !Itinerary.All.Any(stop => stop.View.IsAssignableTo(view)))
            .Select(view => $"{view.Name} needs a Stop.At<{view.Name}>(…) in tests/Tour/Stops").ToList();

        Assert.True(unvisited is [], string.Join('\n', unvisited));
    }

    [Fact]
    public void EveryStopHasANameOfItsOwnAndAWayThere() => Assert.All(Itinerary.All, stop =>
    {
        Assert.Matches("^[a-z][a-z0-9-]*$", stop.Name);
        // Making the route is the check itself: an exception from the lookup or the constructor
        // fails the test.
        _ = new Route(Itinerary.Named(stop.Name));
    });
}
