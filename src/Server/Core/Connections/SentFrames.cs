namespace Yorunami.Server;

/// <summary>The last frames that have gone out on a line, in case the line breaks before they arrive.</summary>
/// <param name="before">How many the client has heard before them.</param>
internal sealed class SentFrames(int before = 0)
{
    private const int Most = 1000;

    private readonly Queue<byte[]> frames = new();
    private int forgotten = before;

    public void Add(byte[] frame)
    {
        if (frames.Count == Most)
        {
            frames.Dequeue();
            forgotten++;
        }

        frames.Enqueue(frame);
    }

    /// <returns>None when the client has missed more than is kept, or claims to have heard what was never sent.</returns>
    public List<byte[]>? After(int heard) =>
        heard >= forgotten && heard <= forgotten + frames.Count ? [.. frames.Skip(heard - forgotten)] : null;
}
