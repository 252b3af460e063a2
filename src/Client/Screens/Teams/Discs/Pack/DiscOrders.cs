namespace Yorunami.Client;

/// <summary>The three orders of the disc pack.</summary>
public static class DiscOrders
{
    // Discs that are alike keep their places from one reply to the next by their ids.
    public static IEnumerable<DiscData> Sorted(IEnumerable<DiscData> discs, DiskSortType order) =>
        discs.OrderBy(disc => (KeysOf(disc, order), disc.discId));

    private static (long, long, long) KeysOf(DiscData disc, DiskSortType order)
    {
        var (type, rarity) = ((int?)disc.mDisc?.type ?? 0, disc.mDisc?.rarity ?? 0);
        return order switch
        {
            DiskSortType.DISC_TYPE => (type, rarity, disc.createTime),
            DiskSortType.RARITY => (rarity, type, disc.createTime),
            _ => (-disc.createTime, rarity, type),
        };
    }
}
