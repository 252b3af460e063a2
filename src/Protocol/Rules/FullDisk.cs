namespace Yorunami.Protocol;

/// <summary>Tells a disk without room, which the player can do something about, from one that refuses for other reasons.</summary>
public static class FullDisk
{
    // A user who has used up the share of a disk finds it just as full.
    private const int NoSpaceLeft = 28, QuotaExceeded = 122;

    public static bool IsReasonOf(Exception error) => error is IOException { HResult: NoSpaceLeft or QuotaExceeded };
}
