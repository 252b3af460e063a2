namespace Yorunami.Server;

/// <summary>Sells what the client offers when an action is refused: room for units, and arena energy.</summary>
internal sealed class ShopRequests(GameTables tables) : IFeature
{
    private const int UnitRoomTicket = 30007, PlacesPerTicket = 5;

    public void AddRoutes(Routes routes) => routes.Add(ApiPaths.SHOP_BUYING, Buy);

    private void Buy(Call call)
    {
        var product = tables.Shop.GetValueOrDefault(call.Int("shopId"));
        Refusal.Unless(product is { Currency: Product.Crystals }, ApiInfoCode.NotOffered);
        switch (product.Gift)
        {
            case { Kind: GiftKind.Item, MasterId: UnitRoomTicket, Amount: var tickets }:
                EnlargeUnitBox(call.Player, tickets * PlacesPerTicket);
                break;
            case { Kind: GiftKind.ArenaEnergy, Amount: var points }:
                AddArenaEnergy(call.Player, points, call.Now);
                break;
            default:
                throw new Refusal(ApiInfoCode.NotOffered);
        }

        Economy.PayCrystals(call, product.Price);
    }

    private static void EnlargeUnitBox(Player player, int places)
    {
        Refusal.Unless(player.UnitBoxSize < SystemParameters.LargestUnitBox, ApiInfoCode.CODE_954);
        player.UnitBoxSize = Math.Min(player.UnitBoxSize + places, SystemParameters.LargestUnitBox);
    }

    // Bought points may go above the cap, so that none that were paid for are lost.
    private static void AddArenaEnergy(Player player, int points, long now)
    {
        var energy = player.ArenaEnergy.At(now, SystemParameters.MostArenaEnergy, SystemParameters.ArenaSecondsPerPoint);
        player.ArenaEnergy = energy with { Points = energy.Points + points };
    }
}
