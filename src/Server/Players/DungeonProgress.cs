namespace Yorunami.Server;

/// <summary>The furthest quest cleared in one dungeon.</summary>
internal sealed record DungeonProgress(int DungeonId, int QuestId);
