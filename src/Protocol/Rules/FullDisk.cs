namespace Yorunami.Protocol;

/// <summary>Tells a full disk, which the player can do something about, from other disk errors.</summary>
public static class FullDisk
{
    // For a user who has used up their quota, the disk is just as full.
    private const int NoSpaceLeft = 28, QuotaExceeded = 122;

    public static bool IsReasonOf(Exception error) => error is IOException { HResult: NoSpaceLeft or QuotaExceeded };
}
