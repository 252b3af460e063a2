namespace Yorunami.Client;

/// <summary>The orders of the disc pack. The device remembers the chosen one by its name.</summary>
public enum DiskSortType
{
    DISC_TYPE = 1,
    RARITY = 2,
    CREAT_TIME = 3,
}
