namespace Yorunami.Server;

/// <summary>The furthest quest cleared in one dungeon.</summary>
/// <param name="Kind">The dungeon's.</param>
internal sealed record DungeonProgress(int DungeonId, int Kind, int QuestId);
