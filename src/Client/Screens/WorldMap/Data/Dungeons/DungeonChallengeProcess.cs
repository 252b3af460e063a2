namespace Yorunami.Client;

/// <summary>The furthest quest that the player has cleared in a challenge dungeon.</summary>
public sealed class DungeonChallengeProcess : NormalProcessItem;
