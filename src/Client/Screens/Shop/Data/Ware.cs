namespace Yorunami.Client;

/// <summary>Something for sale, from whichever of the shops' tables.</summary>
public sealed record Ware(string Name, string Description, string Picture, Price Price)
{
    public string Atlas { get; private init; } = UIIconFactory.SHOP_ICON_ATLAS;

    /// <summary>None for a package.</summary>
    public ShopType? Kind { get; private init; }

    public int MasterId { get; private init; }
    public int Amount { get; private init; }

    /// <summary>For where the number doesn't stand beside the picture.</summary>
    public string NameAndNumber => IsCounted ? $"{Name} {GameUtilTool.Times(Amount)}" : Name;

    /// <summary>Given on top of the amount.</summary>
    public int Extra { get; private init; }

    /// <summary>How long a boost lasts.</summary>
    public int Minutes { get; private init; }

    /// <summary>What a disc does: the shops' own descriptions only tell its story.</summary>
    public string Effect => Kind == ShopType.DISC ? MasterDataManage.GetMasterData<MDisc>(MasterId)?.Effect ?? "" : "";

    /// <summary>The balances before and after buying it.</summary>
    public List<Change> Changes
    {
        get
        {
            List<Change> changes = [];
            if (Gain is { } gain) changes.Add(Change.Gaining(gain, Amount + Extra));
            if (Price.Money is { } money) changes.Add(Change.Paying(money, Price.Amount));
            return changes;
        }
    }

    // Sums of money say theirs in their name.
    private bool IsCounted => Amount > 1 && Gain is null or Money.ArenaTickets;

    private Money? Gain => Kind switch
    {
        ShopType.MISSION_EN => Money.Stamina,
        ShopType.ARENA_EN => Money.ArenaTickets,
        ShopType.GOLD => Money.Gold,
        ShopType.COIN or ShopType.FREE_COIN => Money.Crystals,
        _ => null,
    };

    /// <summary>None when the row's product or package is missing.</summary>
    public static Ware? Of(MShop row) => row switch
    {
        { is_package: not 0, productpackage: { } package } => new(
            package.name, package.description, package.image_resource_name, Price.Of(row.PriceType, package.price)),
        { is_package: 0, shopProduct: { } product } => new(
            product.name, product.description, product.image_resource_name, Price.Of(row.PriceType, product.price))
        {
            Kind = (ShopType)product.m_resource_type_id_product,
            MasterId = product.m_id_product,
            Amount = product.amount,
            Extra = product.amount_extra,
            Minutes = product.duration_time_for_type3,
        },
        _ => null,
    };

    /// <summary>What the store sells by that name.</summary>
    public static Ware? Of(string productId) =>
        MasterDataManage.All<MShop>().FirstOrDefault(row => row.product_identifler == productId) is { } row ? Of(row) : null;

    public static Ware Of(MDiscontShop offer) =>
        new(offer.name, offer.description, offer.image_resource_name, Price.Of(offer.price_type, offer.price))
        {
            Kind = (ShopType)offer.m_resource_type_id_product,
            MasterId = offer.m_id_product,
            Amount = offer.amount,
        };

    public static Ware Of(MPVPShop good) =>
        new(good.name, good.description, good.imageResourceName, new Price(good.price, Money.Medals))
        {
            Atlas = UIIconFactory.SHOP_PVP_ICON_ATLAS,
            Kind = (ShopType)good.mResourceTypeidProduct,
            MasterId = good.mIdProduct,
            Amount = good.amount,
        };
}
