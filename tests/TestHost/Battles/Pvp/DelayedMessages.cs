namespace Yorunami.TestHost;

/// <summary>One direction of a slow connection. Each message is delayed by a random time, but none overtakes another.</summary>
/// <param name="longestDelay">In frames.</param>
internal sealed class DelayedMessages(Random jitter, int longestDelay)
{
    private readonly Queue<(int Frame, string Text)> underWay = new();

    public void Send(string text, int frame) => underWay.Enqueue((frame + jitter.Next(longestDelay + 1), text));

    public string[] Receive(int frame)
    {
        var arrived = new List<string>();
        while (underWay.TryPeek(out var next) && next.Frame <= frame) arrived.Add(underWay.Dequeue().Text);

        return [.. arrived];
    }
}
