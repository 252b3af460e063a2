namespace Yorunami.Server;

/// <summary>
/// Gives things to players, and takes payments from them. Giving ignores the limits of the boxes: where they matter, the caller
/// first asks <see cref="UnitBox"/> for room. Energy beyond the maximum is sent by mail. So is a boost, so that it begins only
/// when the player wants it. Townspeople pay only with energy, and are given nothing.
/// </summary>
internal sealed class Economy(
    CoreTables tables, UnitBox box, Energies energies, Boosts boosts, PostOffice post, Merits merits)
{
    private const int CrystalPriceOfRoomTicket = 50;

    /// <summary>Is raised when a player has got or paid a currency, with the amount, which is negative for a payment.</summary>
    public event Action<Player, GiftKind, int>? Booked;

    public void Give(Player player, IEnumerable<Gift> reward)
    {
        foreach (var gift in reward) Give(player, gift);
    }

    /// <summary>Returns the id of the new unit or disc (the last one of several), or 0.</summary>
    public int Give(Player player, Gift gift)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(gift.Amount);
        if (player.IsTownsperson) return 0;
        switch (gift.Kind)
        {
            case GiftKind.Unit:
                return Repeat(gift.Amount, () => box.AddUnit(player, gift.MasterId).Id);
            case GiftKind.Disc:
                return Repeat(gift.Amount, () => box.AddDisc(player, gift.MasterId).Id);
            case GiftKind.Item:
                GiveItem(player, gift);
                break;
            case GiftKind.Stamina or GiftKind.ArenaEnergy:
                var surplus = energies.Add(player, EnergyOf(gift), gift.Amount);
                post.SendForLater(player, "mail.surplus", gift with { Amount = surplus });
                break;
            case GiftKind.Experience:
                GiveExperience(player, gift.Amount);
                break;
            default:
                Purse.Add(player, gift.Kind, gift.Amount);
                Booked?.Invoke(player, gift.Kind, gift.Amount);
                break;
        }

        return 0;
    }

    /// <summary>Gives something that the player has just asked for, so that a boost starts at once.</summary>
    public void GiveOnRequest(Player player, Gift gift)
    {
        if (boosts.IsBoost(gift)) boosts.Start(player, gift);
        else Give(player, gift);
    }

    /// <summary>Whether any part of a gift would take effect now.</summary>
    public bool HasUseFor(Player player, Gift gift) => gift.Kind switch
    {
        GiftKind.Stamina or GiftKind.ArenaEnergy => energies.PointsOf(player, EnergyOf(gift)) < Energies.Most,
        GiftKind.Item when tables.ItemKinds[gift.MasterId] == ItemKind.UnitRoom => player.UnitBoxSize < UnitBox.MostUnitPlaces,
        _ => true,
    };

    /// <summary>
    /// Takes a price from a player, or refuses the request with the code of what is lacking. Free crystals are spent before paid
    /// ones.
    /// </summary>
    public void Pay(Player player, Gift price)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(price.Amount);
        if (price.Kind is GiftKind.Stamina or GiftKind.ArenaEnergy)
        {
            energies.Spend(player, EnergyOf(price), price.Amount);
            return;
        }

        if (player.IsTownsperson) return;

        if (price.Kind == GiftKind.Item)
        {
            PayItem(player, price);
            return;
        }

        Purse.Take(player, price.Kind, price.Amount);
        Booked?.Invoke(player, price.Kind, -price.Amount);
    }

    public void Refill(Player player, EnergyKind kind)
    {
        var whenFull = kind == EnergyKind.Stamina ? ApiInfoCode.StaminaFull : ApiInfoCode.AlreadyFull;
        Refusal.Unless(!energies.IsFull(player, kind), whenFull);
        Pay(player, Gift.Crystals(SystemParameters.RefillCost));
        energies.Fill(player, kind);
    }

    /// <summary>Experience beyond the unit's highest level is lost.</summary>
    public void Train(Player player, OwnedUnit unit, int experience)
    {
        if (player.IsTownsperson) return;

        var total = SaturatingSum(unit.Experience, experience);
        (unit.Level, unit.Experience) = tables.UnitLevels.Climb(total, tables.LevelCapOf(unit.MasterId));
    }

    private void GiveItem(Player player, Gift gift)
    {
        switch (tables.ItemKinds[gift.MasterId])
        {
            case ItemKind.UnitRoom:
                // When the box can't be enlarged any more, the player gets crystals for the tickets that are left.
                var useless = UnitBox.Enlarge(player, gift.Amount);
                post.SendForLater(player, "mail.room", Gift.Crystals(useless * CrystalPriceOfRoomTicket));
                break;
            case ItemKind.ExperienceBoost or ItemKind.GoldBoost:
                post.SendForLater(player, "mail.boost", gift);
                break;
            default:
                player.Items[gift.MasterId] = SaturatingSum(player.Items.GetValueOrDefault(gift.MasterId), gift.Amount);
                break;
        }
    }

    private void PayItem(Player player, Gift price)
    {
        var rest = player.Items.GetValueOrDefault(price.MasterId) - price.Amount;
        var isMaterial = tables.ItemKinds[price.MasterId] == ItemKind.Material;
        Refusal.Unless(rest >= 0, isMaterial ? ApiInfoCode.TooFewMaterials : ApiInfoCode.TooFew);
        player.Items[price.MasterId] = rest;
        if (rest == 0) player.Items.Remove(price.MasterId);
    }

    private void GiveExperience(Player player, int amount)
    {
        var rankBefore = player.Rank;
        var total = SaturatingSum(player.Experience, amount);
        (player.Rank, player.Experience) = tables.PlayerRanks.Climb(total, tables.PlayerRanks.Top);
        if (player.Rank <= rankBefore) return;

        energies.Fill(player, EnergyKind.Stamina);
        merits.Reach(player, Merit.Rank, player.Rank);
    }

    // Energy for raids is missing here, because no gift or price consists of it.
    private static EnergyKind EnergyOf(Gift gift) => gift.Kind == GiftKind.Stamina ? EnergyKind.Stamina : EnergyKind.Arena;

    private static int Repeat(int times, Func<int> make)
    {
        var id = 0;
        for (var i = 0; i < times; i++) id = make();

        return id;
    }

    private static int SaturatingSum(int owned, int more) => int.CreateSaturating((long)owned + more);
}
