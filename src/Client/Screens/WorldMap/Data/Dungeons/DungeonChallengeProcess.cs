namespace Yorunami.Client;

/// <summary>The furthest quest reached in a challenge dungeon.</summary>
public sealed class DungeonChallengeProcess : NormalProcessItem;
