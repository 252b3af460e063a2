namespace Yorunami.Engine;

/// <summary>
/// An answer about the surroundings that is wanted in every frame, but takes longer than one to find: it is the last look's.
/// </summary>
internal sealed class Glance(Func<Task<bool>> look)
{
    private const int MillisecondsBetweenLooks = 2000;

    private volatile bool answer = true;
    private long nextLook;

    /// <summary>True until the first look is over.</summary>
    public bool Answer
    {
        get
        {
            if (Environment.TickCount64 < nextLook) return answer;
            nextLook = Environment.TickCount64 + MillisecondsBetweenLooks;
            Task.Run(async () => answer = await look());
            return answer;
        }
    }
}
