namespace Yorunami.Client;

internal static class RingSwipe
{
    private const float Shortest = 20;

    /// <summary>
    /// The direction of a swipe from one point to another: −1 to the left or down, 1 to the right or up, and 0 if the pointer
    /// didn't move far enough.
    /// </summary>
    public static int DirectionOf(Vector2 start, Vector2 end, bool isUpDown)
    {
        var distance = isUpDown ? end.Y - start.Y : end.X - start.X;
        return Math.Abs(distance) < Shortest ? 0 : Math.Sign(distance);
    }
}
