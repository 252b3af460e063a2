/*
 * Adds to and takes from the currency amounts that a player holds. Add picks the field by kind,
 * and Take first compares the price with what is owned, then either splits it between free and
 * paid crystals or calls Add with a negative amount. Kinds that are no currency throw in both.
 */
namespace Yorunami.Server;

/// <summary>Changes the amounts of a player's currencies. Only <see cref="Economy"/> uses it.</summary>
internal static class Purse
{
    /// <summary>The amount may be negative, if the player has as much.</summary>
    public static void Add(Player player, GiftKind kind, int amount)
    {
        switch (kind)
        {
            case GiftKind.Gold:
                player.Gold = PlusAmount(player.Gold);
                break;
            case GiftKind.PaidCrystals:
                player.PaidCrystals = PlusAmount(player.PaidCrystals);
                break;
            case GiftKind.FreeCrystals or GiftKind.BonusCrystals:
                player.FreeCrystals = PlusAmount(player.FreeCrystals);
                break;
            case GiftKind.GachaPoints:
                player.GachaPoints = PlusAmount(player.GachaPoints);
                break;
            case GiftKind.Medals:
                player.Medals = PlusAmount(player.Medals);
                break;
            case GiftKind.FestivalCoins:
                player.FestivalCoins = PlusAmount(player.FestivalCoins);
                break;
            default:
                // Economy handles units, discs, items, energy and experience itself. Gift casts
                // numbers from tables to GiftKind unchecked, so an unlisted number ends here.
                throw new InvalidDataException($"The resource type {kind} can't be given.");
        }

        // The sum is made as a long and then cut to the range of int, so a huge gift stops at
        // 2,147,483,647 instead of wrapping round to a negative amount.
        int PlusAmount(int owned) => int.CreateSaturating((long)owned + amount);
    }

    /// <summary>
    /// The amount must not be negative, which Economy.Pay checks beforehand.
    /// </summary>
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
        // Nothing has been changed yet when a payment is refused.
        Refusal.Unless(owned >= amount, code);

        if (IsCrystals(kind))
        {
            // With 30 free and 100 paid crystals, a price of 50 takes all 30 free ones and 20 paid
            // ones, which leaves 0 and 80.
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
