namespace Yorunami.Server;

/// <summary>Levels or ranks, from 1.</summary>
/// <param name="thresholds">The total experience with which each is left.</param>
internal sealed class Ladder(List<int> thresholds)
{
    public int Top => thresholds.Count;

    /// <summary>The total with which a step is reached.</summary>
    public int StartOf(int step) => Growth.ExpAtStartOf(step, each => thresholds[each - 1]);

    /// <summary>Where a total leads. What lies beyond the cap is not kept.</summary>
    public (int Step, int Experience) Climb(int experience, int cap)
    {
        var kept = Math.Min(experience, thresholds[cap - 2]);
        return (Growth.Level(1, cap, kept, step => thresholds[step - 1]), kept);
    }
}
