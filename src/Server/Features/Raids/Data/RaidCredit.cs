namespace Yorunami.Server;

/// <summary>The points of one fight.</summary>
internal sealed record RaidCredit(int Personal, int Guild, bool IsDoubled);
