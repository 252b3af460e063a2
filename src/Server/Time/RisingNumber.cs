namespace Yorunami.Server;

/// <summary>
/// Makes numbers that are never given twice, even if the last one is lost, or an older copy of the store takes its place. So a
/// number is the time in seconds, unless the last known one was as high already.
/// </summary>
internal static class RisingNumber
{
    public static long After(long last, long now) => Math.Max(now / 1000, last + 1);
}
