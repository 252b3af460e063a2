namespace Yorunami.Server;

/// <summary>Carries out the sales of all shops.</summary>
internal sealed class Till(Economy economy, Energies energies, GameClock clock)
{
    public const string NoMoreForSale = ApiInfoCode.CODE_954;

    public void Sell(Player player, IReadOnlyList<Gift> goods, Gift price)
    {
        UnitBox.RequireRoom(player, goods);
        foreach (var gift in goods) RefuseIfUseless(player, gift);
        economy.Pay(player, price);

        // This only matters for boosts. One that is bought alone starts at once, and one among other goods comes by mail.
        if (goods is [var only]) economy.GiveOnRequest(player, only);
        else economy.Give(player, goods);
    }

    public void CountWithinLimit(Dictionary<int, Tally> tallies, ShopRow row)
    {
        if (!row.Limits.IsLimited) return;

        var earlier = tallies.GetValueOrDefault(row.Id);
        var counted = earlier?.CountedAt(clock.Now, row.Limits) ?? 0;
        Refusal.Unless(row.Limits.AllowsAfter(counted), NoMoreForSale);

        // If no earlier purchase counts any more, this is the first one of a new period.
        var first = counted > 0 ? earlier!.First : clock.Now;
        tallies[row.Id] = new Tally(counted + 1, first, Last: clock.Now);
    }

    private void RefuseIfUseless(Player player, Gift gift)
    {
        switch (gift.Kind)
        {
            // Nobody can buy energy while it is full, although gifts may take it beyond its cap.
            case GiftKind.Stamina or GiftKind.ArenaEnergy:
                var energy = gift.Kind == GiftKind.Stamina ? EnergyKind.Stamina : EnergyKind.Arena;
                Refusal.Unless(!energies.IsFull(player, energy), ApiInfoCode.AlreadyFull);
                break;
            case GiftKind.Item:
                Refusal.Unless(economy.HasUseFor(player, gift), NoMoreForSale);
                break;
        }
    }
}
