namespace Yorunami.Client;

/// <summary>The orders in which the disc pack can be sorted. The device remembers the chosen order by its name.</summary>
public enum DiskSortType
{
    DISC_TYPE = 1,
    RARITY = 2,
    CREAT_TIME = 3,
}
