namespace Yorunami.Server;

/// <summary>The points that one fight has brought to the player and to their guild.</summary>
internal sealed record RaidCredit(int Personal, int Guild, bool IsDoubled)
{
    public static RaidCredit None { get; } = new(0, 0, IsDoubled: false);
}
