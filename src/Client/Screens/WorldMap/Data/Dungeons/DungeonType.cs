namespace Yorunami.Client;

public enum DungeonType
{
    None = 0,
    DungeonNormal = 1,
    DungeonChallenge = 2,
    DungeonEvent = 3,
    Close = 4,
}
