namespace Yorunami.Server;

internal sealed class RaidTables(GameTables tables)
{
    public Dictionary<int, BossKind> Kinds => field ??= tables.ById("RaidBoss/m_raid_boss", BossKind.Read);

    public Dictionary<int, (int Points, List<Gift> Reward)> PointRewards => field ??=
        tables.ById("RaidBoss/m_raid_boss_pt_reward", row => (row.Int("pt"), Gift.Parse(row["rewards"])));

    // The rewards for a guild's place. Each is for the places after the band before it, up to its own last place.
    private List<(int LastPlace, List<Gift> Reward)> Bands => field ??=
    [
        .. tables.Rows("RaidBoss/m_raid_boss_society_pt_reward", row => (Last: row.Int("ranking"), Gift.Parse(row["rewards"])))
            .OrderBy(band => band.Last),
    ];

    public List<Gift> RewardOfPlace(int place) =>
        Bands.Where(band => place <= band.LastPlace).Select(band => band.Reward).FirstOrDefault([]);
}
