namespace Yorunami.Tour;

/// <summary>The work at one stop that one process does in one go.</summary>
/// <param name="Drawings">The folder of the drawings, for pictures.</param>
internal sealed record Job(JobKind Kind, string Stop, string? Drawings = null)
{
    public int Seed { get; init; }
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
