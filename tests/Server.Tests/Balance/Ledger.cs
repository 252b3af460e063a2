namespace Yorunami.Server.Tests;

/// <summary>Everything that the content's tables give to players and take from them.</summary>
internal sealed class Ledger(TestServer server)
{
    private readonly GameTables tables = server.Get<GameTables>();
    private readonly CoreTables core = server.Get<CoreTables>();
    private readonly QuestTables quests = server.Get<QuestTables>();
    private readonly MissionTables missions = server.Get<MissionTables>();
    private readonly ShopTables shops = server.Get<ShopTables>();
    private readonly GachaTables gachas = server.Get<GachaTables>();

    /// <summary>What players can earn again and again by playing, for nothing but energy.</summary>
    public IEnumerable<Gift> Income =>
    [
        .. quests.Quests.Values.SelectMany(Yield),
        .. missions.Dailies.Values.SelectMany(daily => daily.Reward),
        .. Given("Master/m_login_bonus_daily", "Master/m_login_bonus_special", "Master/m_gaybar", "Arena/m_arena_reward"),
        .. Written("rewards", "Arena/m_arena_accumulation_reward", "Arena/m_arena_top_reward"),
        .. Written("rewards", "RaidBoss/m_raid_boss_pt_reward", "RaidBoss/m_raid_boss_society_pt_reward"),
        .. ((string[])["find", "attack", "kill"]).SelectMany(deed => Written($"{deed}_reward", "RaidBoss/m_raid_boss")),
    ];

    /// <summary>Everything that a player can get, earned, bought or given once.</summary>
    public IEnumerable<Gift> AllGifts =>
    [
        .. Income,
        .. Trades.SelectMany(trade => trade.Goods),
        .. shops.Shop.Values.SelectMany(row => row.Goods),
        .. core.Rewards.SelectMany(reward => reward),
        .. missions.Achievements.Values.SelectMany(step => step.Reward),
        .. Given("Master/m_login_bonus_beginner", "Master/m_invitation_rule"),
    ];

    /// <summary>Everything that a player may have to pay or use up.</summary>
    public IEnumerable<Gift> AllCosts =>
    [
        .. Trades.Select(trade => trade.Price),
        .. core.Forms.Values.SelectMany(server.Get<GrowthTables>().ItemsToEvolve),
        .. core.Forms.Values.Where(form => form.Role == UnitRole.Awakening).Select(form => Gift.Unit(form.Id)),
    ];

    /// <summary>The offers of all shops and gachas.</summary>
    public IEnumerable<Trade> Trades => Purchases.Concat(gachas.Gachas.Select(each =>
        new Trade($"gacha {each.Key}", each.Value.Price, [.. Prizes(each.Value)], Recurs: !each.Value.IsForBeginners)));

    /// <summary>The shops' offers, except for those that cost real money.</summary>
    public IEnumerable<Trade> Purchases =>
    [
        .. shops.Shop.Values.Where(row => row.Cost is not null).Select(row => Purchase("shop", row)),
        .. shops.Exchange.Values.Select(row => Purchase("exchange", row)),
        .. shops.TimeSale.Values.Select(
            offer => new Trade($"time sale {offer.Id}", Gift.Gold(offer.Price), [offer.Gift], Recurs: offer.Weight > 0)),
    ];

    /// <summary>
    /// The most gold for which a player can sell the gift. For a gacha's ticket it is the price of the best unit that the
    /// ticket may bring.
    /// </summary>
    public long ResaleOf(Gift gift) => (long)gift.Amount * gift.Kind switch
    {
        GiftKind.Gold => 1,
        GiftKind.Unit => core.Forms[gift.MasterId].Rarity.SellPrice,
        GiftKind.Disc => core.DiscPrices[gift.MasterId],
        GiftKind.Item => gachas.Gachas.Values.Where(gacha => gacha.Price.MasterId == gift.MasterId)
            .SelectMany(Prizes).Select(ResaleOf).DefaultIfEmpty().Max(),
        _ => 0,
    };

    private static Trade Purchase(string shop, ShopRow row) =>
        new($"{shop} {row.Id}", row.Cost!, row.Goods, Recurs: row.Limits.Kind != LimitKind.Total);

    // All units that a gacha may bring.
    private IEnumerable<Gift> Prizes(Gacha gacha) => Enumerable.Range(1, gacha.Rates.Length)
        .Where(stars => gacha.Rates[stars - 1] > 0)
        .SelectMany(stars => gachas.Decks[(gacha.Currency, stars)]).Select(unit => Gift.Unit(unit.MasterId));

    // All that a quest may bring.
    private IEnumerable<Gift> Yield(Quest quest) =>
    [
        .. core.Rewards[quest.ClearRewardId],
        .. quest.Candidates.Select(candidate => Gift.Gold(quests.Enemies[candidate.EnemyId].Gold)),
        .. quest.Boxes.Append(quest.LastBox).Where(box => box.Rate > 0)
            .SelectMany(box => quests.Boxes[box.Id]).Where(row => row.Weight > 0).Select(row => row.Treasure.Gift),
    ];

    // The gifts in tables that have one in each row.
    private IEnumerable<Gift> Given(params string[] names) => names.SelectMany(name => tables.Rows(name, Gift.Read));

    // The gifts in tables that write several of them into one column.
    private IEnumerable<Gift> Written(string column, params string[] names) =>
        names.SelectMany(name => tables.Rows(name, row => row[column])).SelectMany(Gift.Parse);

    /// <summary>An offer of a shop or a gacha.</summary>
    /// <param name="Goods">What the player gets. For a gacha, it is all that may come.</param>
    /// <param name="Recurs">Whether a player can take the offer again and again.</param>
    public sealed record Trade(string Name, Gift Price, IReadOnlyList<Gift> Goods, bool Recurs);
}
