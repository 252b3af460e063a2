namespace Yorunami.Server;

/// <summary>The levels of units or the ranks of players, as steps from 1 on, with the experience that each step takes.</summary>
/// <param name="thresholds">The total experience with which each step is left for the next one.</param>
internal sealed class Ladder(List<int> thresholds)
{
    public int Top => thresholds.Count;

    /// <summary>The total experience with which a step is reached.</summary>
    public int StartOf(int step) => Growth.ExpAtStartOf(step, each => thresholds[each - 1]);

    /// <summary>
    /// The step to which a total experience leads, and the experience itself. What goes beyond the start of the highest allowed
    /// step is lost.
    /// </summary>
    public (int Step, int Experience) Climb(int experience, int cap)
    {
        var kept = Math.Min(experience, StartOf(cap));
        return (Growth.Level(1, cap, kept, step => thresholds[step - 1]), kept);
    }
}
