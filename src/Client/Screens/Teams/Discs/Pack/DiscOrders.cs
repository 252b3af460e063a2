namespace Yorunami.Client;

/// <summary>Sorts the disc pack. By type and by rarity, the lowest number comes first.</summary>
public static class DiscOrders
{
    // The ids come last, so that equal discs keep their places when a reply brings the list anew.
    public static IEnumerable<DiscData> Sorted(IEnumerable<DiscData> discs, DiskSortType order) =>
        discs.OrderBy(disc => (KeysOf(disc, order), disc.discId));

    private static (long, long, long) KeysOf(DiscData disc, DiskSortType order)
    {
        var type = (int?)disc.mDisc?.type ?? 0;
        var rarity = disc.mDisc?.rarity ?? 0;
        return order switch
        {
            DiskSortType.DISC_TYPE => (type, rarity, disc.createTime),
            DiskSortType.RARITY => (rarity, type, disc.createTime),
            _ => (-disc.createTime, rarity, type),
        };
    }
}
