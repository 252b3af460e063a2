namespace Yorunami.Engine;

/// <summary>
/// Keeps the answer to a question that is asked in every frame, though finding the answer takes longer than a frame. It is looked
/// up now and then on another thread, and the last answer holds until the next.
/// </summary>
internal sealed class Glance(Func<Task<bool>> look)
{
    private const int MillisecondsBetweenLooks = 2000;

    private volatile bool answer = true;
    private long nextLook;

    /// <summary>
    /// What the last look has found, such as whether the computer has a network. This is true until the first look has ended.
    /// </summary>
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
