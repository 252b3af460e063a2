using System.Diagnostics;
using Yorunami.Client;
using Yorunami.ServerRig;
using Yorunami.Tour;

namespace Yorunami.Bench;

/// <summary>
/// The most memory that a game and its server hold while thirty screens are opened from home, beside an empty window. They
/// share this process; in two, as players have them, they take 100 MB more, and are to stay under 600.
/// </summary>
internal sealed class PlayedMemory : Benchmark
{
    private const int Screens = 30, FramesADrawing = 10;

    public override string Unit => "MB";
    public override Limit Limit => Limit.Absolute(500);
    public override int Rounds => 1;

    private static double Peak => Math.Round(Process.GetCurrentProcess().PeakWorkingSet64 / 1024.0 / 1024);

    public override double Ours()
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
        return Peak;
    }

    public override double Baseline()
    {
        Windows.OpenBare();
        Windows.BareFrame();
        return Peak;
    }

    private static bool IsOpenToAnybody(Stop stop) =>
        new Route(stop) is { StartsAtHome: true, Player: Prepared.MidGame, OpensAgain: true, Legs: not [] } route
        && route.Way.All(each => each is { IsByHand: true, IsInTown: false, HasWayBack: true, Arrangements: [], Preludes: [] });
}
