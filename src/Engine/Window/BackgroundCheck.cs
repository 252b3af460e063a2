namespace Yorunami.Engine;

/// <summary>
/// Keeps the answer to a question that is asked in every frame, though finding the answer takes longer than a frame. This is
/// done now and then on another thread, and the last answer holds until the next.
/// </summary>
internal sealed class BackgroundCheck(Func<Task<bool>> check)
{
    private const int MillisecondsBetweenChecks = 2000;

    private volatile bool answer = true;
    private long nextCheck;

    /// <summary>
    /// What the last check has found, such as whether the computer has a network. This is true until the first check has ended.
    /// </summary>
    public bool LastAnswer
    {
        get
        {
            if (Environment.TickCount64 < nextCheck) return answer;
            nextCheck = Environment.TickCount64 + MillisecondsBetweenChecks;
            Task.Run(async () => answer = await check());
            return answer;
        }
    }
}
