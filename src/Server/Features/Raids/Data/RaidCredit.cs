namespace Yorunami.Server;

/// <summary>The points of one fight.</summary>
internal sealed record RaidCredit(int Personal, int Guild, bool IsDoubled)
{
    public static RaidCredit None { get; } = new(0, 0, IsDoubled: false);
}
