namespace Yorunami.Server;

/// <summary>What every shop does with a sale: count it, see that the goods are of use, and take the price.</summary>
internal sealed class Till(Economy economy, Energies energies, GameClock clock)
{
    public void Sell(Player player, IReadOnlyList<Gift> goods, Gift price)
    {
        UnitBox.RequireRoom(player, goods);
        foreach (var gift in goods) RequireOfUse(player, gift);
        economy.Pay(player, price);

        // What is bought by itself is wanted now.
        if (goods is [var only]) economy.Use(player, only);
        else economy.Give(player, goods);
    }

    /// <summary>Counts one purchase of the row, or refuses when its limit is reached.</summary>
    public void Count(Dictionary<int, Tally> tallies, ShopRow row)
    {
        if (!row.Limits.IsLimited) return;
        var earlier = tallies.GetValueOrDefault(row.Id);
        var counted = earlier?.CountedAt(clock.Now, row.Limits) ?? 0;
        Refusal.Unless(row.Limits.AllowsAfter(counted), ApiInfoCode.CODE_954);
        tallies[row.Id] = new Tally(counted + 1, counted > 0 ? earlier!.First : clock.Now, clock.Now);
    }

    private void RequireOfUse(Player player, Gift gift)
    {
        switch (gift.Kind)
        {
            case GiftKind.Stamina or GiftKind.ArenaEnergy:
                var energy = gift.Kind == GiftKind.Stamina ? EnergyKind.Stamina : EnergyKind.Arena;
                Refusal.Unless(!energies.IsFull(player, energy), ApiInfoCode.AlreadyFull);
                break;
            case GiftKind.Item:
                Refusal.Unless(economy.HasUseFor(player, gift), ApiInfoCode.CODE_954);
                break;
        }
    }
}
