namespace Yorunami.Client;

/// <summary>A swipe along the ring's axis.</summary>
internal static class RingSwipe
{
    private const float Shortest = 20;

    /// <returns>−1 to the left or up, 1 to the right or down, 0 if the pointer didn't move far enough.</returns>
    public static int WayOf(Vector2 start, Vector2 end, bool isUpDown)
    {
        var way = isUpDown ? end.Y - start.Y : end.X - start.X;
        return Math.Abs(way) < Shortest ? 0 : Math.Sign(way);
    }
}
