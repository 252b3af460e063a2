using Yorunami.Client;
using Yorunami.ServerRig;
using Yorunami.Tour;

namespace Yorunami.Bench;

/// <summary>
/// The most memory that a game and its server have to themselves while thirty screens are opened from home. The baseline is an
/// empty window. Both share this process. For players they are two, which are to stay under 600 MB with all that they map.
/// </summary>
internal sealed class PlayedMemory : Benchmark
{
    private const int Screens = 30, FramesADrawing = 10;

    public override string Unit => "MB";
    public override Limit Limit => Limit.Absolute(420);
    public override int Rounds => 1;

    public override double Ours() => OwnMemory.MostDuring(() =>
    {
        CodeWarmUp.Start(typeof(ClientProgram).Assembly).Wait();
        Visit.Play(Itinerary.Named("home"), home =>
        {
            _ = new FrameMeter(home.Game) { DrawsWhen = () => Clock.FrameCount % FramesADrawing == 0 };
            home.Arrive();
            foreach (var stop in Itinerary.All.Where(IsOpenToAnybody).DistinctBy(stop => stop.View).Take(Screens))
            {
                new Visit(home.Game, stop).ComeFromHome();
                Ways.SearchForHome(home.Game);
            }
        });
    });

    public override double Baseline() => OwnMemory.MostDuring(() =>
    {
        Windows.OpenBare();
        Windows.BareFrame();
    });

    // Whether any mid-game player can open the stop from home, without preparations.
    private static bool IsOpenToAnybody(Stop stop)
    {
        var route = new Route(stop);
        if (route is not { StartsAtHome: true, Player: Prepared.MidGame, OpensAgain: true, Legs: not [] }) return false;
        return route.Way.All(each =>
            each is { IsByHand: true, IsInTown: false, HasWayBack: true, Arrangements: [], Preludes: [] });
    }
}
