namespace Yorunami.Tour;

/// <summary>What one process does in one go: some of the work at one stop, or an ordeal.</summary>
/// <param name="Drawings">The folder of the drawings to put beside the pictures, or null.</param>
internal sealed record Job(JobKind Kind, string Stop, string? Drawings = null)
{
    /// <summary>An ordeal's seed.</summary>
    public int Seed { get; init; }

    /// <summary>An ordeal's length in simulated hours.</summary>
    public double Hours { get; init; }

    public List<Verdict> Do()
    {
        if (Kind == JobKind.Ordeal) return [Ordeals.Undergo(Seed, Hours)];
        var stop = Itinerary.Named(Stop);
        return Kind switch
        {
            JobKind.Screen => new ScreenCases(stop, isLong: LongRun.IsOn).Run(),
            JobKind.Requests => new RequestCases(stop, isLong: LongRun.IsOn).Run(),
            _ => [new Photographer(Drawings).Take(stop)],
        };
    }
}
