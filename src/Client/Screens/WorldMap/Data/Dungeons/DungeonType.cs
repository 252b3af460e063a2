namespace Yorunami.Client;

/// <summary>The kind of a dungeon on the special map. The values are also the numbers of its entrances.</summary>
public enum DungeonType
{
    None = 0,
    DungeonNormal = 1,
    DungeonChallenge = 2,
    DungeonEvent = 3,

    /// <summary>A closed entrance.</summary>
    Close = 4,
}
