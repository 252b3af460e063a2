namespace Yorunami.Server;

/// <summary>Sells what the client offers when an action is refused: room for units, and arena energy.</summary>
internal sealed class ShopRequests(ShopTables tables, Economy economy) : Feature
{
    private const int UnitRoomTicket = 30007;

    public override void AddRoutes(Routes routes) => routes.Add(ApiPaths.SHOP_BUYING, Buy);

    private void Buy(Call call)
    {
        var product = tables.Entries.GetValueOrDefault(call.Int("shopId"));
        Refusal.Unless(product is { Currency: Product.Crystals }, ApiInfoCode.NotOffered);
        var isRoom = product.Gift is { Kind: GiftKind.Item, MasterId: UnitRoomTicket };
        Refusal.Unless(isRoom || product.Gift.Kind == GiftKind.ArenaEnergy, ApiInfoCode.NotOffered);
        Refusal.Unless(!isRoom || call.Player.UnitBoxSize < UnitBox.Largest, ApiInfoCode.CODE_954);
        economy.Pay(call.Player, Gift.Crystals(product.Price));
        economy.Give(call.Player, product.Gift);
    }
}
