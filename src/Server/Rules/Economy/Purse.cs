namespace Yorunami.Server;

/// <summary>The currencies, behind <see cref="Economy"/>.</summary>
internal static class Purse
{
    public static void Add(Player player, GiftKind kind, int amount)
    {
        _ = kind switch
        {
            GiftKind.Gold => player.Gold = With(player.Gold),
            GiftKind.PaidCrystals => player.PaidCrystals = With(player.PaidCrystals),
            GiftKind.FreeCrystals or GiftKind.BonusCrystals => player.FreeCrystals = With(player.FreeCrystals),
            GiftKind.GachaPoints => player.GachaPoints = With(player.GachaPoints),
            GiftKind.Medals => player.Medals = With(player.Medals),
            GiftKind.FestivalCoins => player.FestivalCoins = With(player.FestivalCoins),
            _ => throw new InvalidDataException($"The resource type {kind} can't be given."),
        };

        int With(int owned) => int.CreateSaturating((long)owned + amount);
    }

    public static void Take(Player player, GiftKind kind, int amount)
    {
        var (owned, code) = kind switch
        {
            GiftKind.Gold => (player.Gold, ApiInfoCode.TooLittleGold),
            _ when IsCrystals(kind) => (player.Crystals, ApiInfoCode.TooFewCrystals),
            GiftKind.GachaPoints => (player.GachaPoints, ApiInfoCode.TooFew),
            GiftKind.Medals => (player.Medals, ApiInfoCode.TooFew),
            GiftKind.FestivalCoins => (player.FestivalCoins, ApiInfoCode.TooFew),
            _ => throw new InvalidDataException($"The resource type {kind} can't be paid."),
        };
        Refusal.Unless(owned >= amount, code);

        if (IsCrystals(kind))
        {
            var free = Math.Min(amount, player.FreeCrystals);
            player.FreeCrystals -= free;
            player.PaidCrystals -= amount - free;
        }
        else
        {
            Add(player, kind, -amount);
        }
    }

    private static bool IsCrystals(GiftKind kind) =>
        kind is GiftKind.FreeCrystals or GiftKind.PaidCrystals or GiftKind.BonusCrystals;
}
