namespace Yorunami.Server.Tests;

/// <summary>
/// The economy as a whole. Whatever players get is of use, whatever they need comes again, no purchase pays for itself, and no
/// day of the century is without its offers.
/// </summary>
public sealed class CirculationTests : ServerTest
{
    private Ledger Ledger => new(Server);

    private CoreTables Core => Server.Get<CoreTables>();

    [Fact]
    public void WhateverIsGivenHasAUse()
    {
        var taken = Ledger.AllCosts.Select(ResourceOf).ToHashSet();

        Assert.Empty(Ledger.AllGifts.Where(gift => !IsOfUseAsItIs(gift)).Select(ResourceOf).Except(taken));
    }

    [Fact]
    public void WhateverIsTakenComesAgain()
    {
        // What players earn again and again buys other things, which may buy others still.
        var flowing = Ledger.Income.Where(gift => gift.Amount > 0).Select(ResourceOf).ToHashSet();
        var trades = Ledger.Trades.Where(trade => trade.Recurs).ToList();
        while (trades.Find(trade => flowing.Contains(ResourceOf(trade.Price))) is { } affordable)
        {
            flowing.UnionWith(affordable.Goods.Select(ResourceOf));
            trades.Remove(affordable);
        }

        Assert.Empty(Ledger.AllCosts.Select(ResourceOf).Except(flowing));
    }

    [Fact]
    public void NoPurchaseSellsForMoreThanItCost() => Assert.All(Ledger.Purchases, purchase =>
    {
        var refund = purchase.Goods.Where(gift => ResourceOf(gift) == ResourceOf(purchase.Price)).Sum(gift => gift.Amount);

        Assert.True(refund < purchase.Price.Amount, $"{purchase.Name} pays for itself");
        Assert.InRange(purchase.Goods.Sum(Ledger.ResaleOf), 0, InGold(purchase.Price));
    });

    [Fact]
    public void EveryDayOfTheCenturyHasItsGachaBannerFestivalRaidAndBonusCards()
    {
        var veteran = Read(player => player);
        var gachas = Server.Get<GachaTables>().Gachas.Values;
        var banners = Server.Get<HomeTables>().Banners;
        var dungeons = Server.Get<QuestTables>().Dungeons.Values;
        var cards = Server.Get<BonusTables>();
        (string What, Func<long, bool> IsThere)[] offers =
        [
            ("crystal gacha", now => gachas.Any(gacha =>
                gacha is { Price.Kind: GiftKind.FreeCrystals, IsForBeginners: false } && gacha.IsRunning(now))),
            ("banner", now => banners.Exists(banner => banner.IsShown(veteran, now))),
            ("festival", now => dungeons.Count(dungeon => dungeon.Kind == Dungeon.Festival && dungeon.IsOpenAt(now)) == 1),
            ("raid", now => RaidWeek.StartOf(now) <= now && now < RaidWeek.FindingEndOf(now)),
            ("daily card", now => cards.DailyAt(now).Count == 24),
            ("special card", now => cards.SpecialAt(now).Count == 7),
            ("beginner's card", _ => cards.Beginner.Count == 7),
        ];

        Assert.Empty(
            from noon in Noons()
            from offer in offers
            where !offer.IsThere(noon.ToUnixTimeMilliseconds())
            select $"No {offer.What} on {noon:yyyy-MM-dd}");
    }

    // Noon in Japan on every day until 2100.
    private static IEnumerable<DateTimeOffset> Noons()
    {
        var first = new DateTimeOffset(2026, 1, 1, 12, 0, 0, TimeSpan.FromHours(9));
        for (var noon = first; noon.Year < 2100; noon = noon.AddDays(1)) yield return noon;
    }

    // What a gift consists of, without its amount. All crystals buy the same things.
    private static (GiftKind Kind, int MasterId) ResourceOf(Gift gift)
    {
        var isCrystal = gift.Kind is GiftKind.PaidCrystals or GiftKind.BonusCrystals;
        return (isCrystal ? GiftKind.FreeCrystals : gift.Kind, gift.MasterId);
    }

    // Whether a player can use or sell the gift without trading it for something.
    private bool IsOfUseAsItIs(Gift gift) => gift.Kind switch
    {
        GiftKind.Unit or GiftKind.Disc => Ledger.ResaleOf(gift) > 0,
        GiftKind.Item => Core.ItemKinds[gift.MasterId] is ItemKind.UnitRoom or ItemKind.ExperienceBoost or ItemKind.GoldBoost,
        GiftKind.Stamina or GiftKind.ArenaEnergy or GiftKind.Experience => true,
        _ => false,
    };

    // The most gold that any shop gives for this price.
    private long InGold(Gift price)
    {
        if (price.Kind == GiftKind.Gold) return price.Amount;

        var sellsGold = Ledger.Purchases.Where(offer => offer is { Goods: [{ Kind: GiftKind.Gold }] });
        return sellsGold.Where(offer => offer.Price.Kind == price.Kind)
            .Max(offer => (long)price.Amount * offer.Goods[0].Amount / offer.Price.Amount);
    }
}
