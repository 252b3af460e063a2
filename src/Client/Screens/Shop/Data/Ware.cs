namespace Yorunami.Client;

/// <summary>
/// Something that a shop sells. Each shop has a table of its own; this is what all of their rows have in common.
/// </summary>
/// <param name="Picture">The name of the ware's sprite in <see cref="Atlas"/>.</param>
public sealed record Ware(string Name, string Description, string Picture, Price Price)
{
    public string Atlas { get; private init; } = UIIconFactory.SHOP_ICON_ATLAS;

    /// <summary>What the ware is, or null if it is a package.</summary>
    public ShopType? Kind { get; private init; }

    public int MasterId { get; private init; }

    public int Amount { get; private init; }

    /// <summary>The ware's name with its number, for a place where the number doesn't stand beside the picture.</summary>
    public string NameAndNumber => IsAmountShown ? $"{Name} {GameUtilTool.Times(Amount)}" : Name;

    /// <summary>How many pieces the player gets for free, in addition to <see cref="Amount"/>.</summary>
    public int Extra { get; private init; }

    /// <summary>For how many minutes a boost lasts. 0 for anything but a boost.</summary>
    public int Minutes { get; private init; }

    /// <summary>
    /// What a disc does, or an empty text for another ware. The shops' own descriptions of discs only tell their stories.
    /// </summary>
    public string Effect
    {
        get
        {
            var disc = Kind == ShopType.DISC ? MasterDataManage.GetMasterData<MDisc>(MasterId) : null;
            return disc?.Effect ?? "";
        }
    }

    /// <summary>How the purchase would change what the player has.</summary>
    public List<Change> Changes
    {
        get
        {
            List<Change> changes = [];
            if (GainedMoney is { } gain) changes.Add(Change.Gaining(gain, Amount + Extra));
            if (Price.Currency is { } money) changes.Add(Change.Paying(money, Price.Amount));
            return changes;
        }
    }

    private bool IsAmountShown
    {
        get
        {
            var isAmountInName = GainedMoney is Money.Stamina or Money.Gold or Money.Crystals;
            return Amount > 1 && !isAmountInName;
        }
    }

    // Money also stands for stamina and tickets, of which the player has an amount as well.
    private Money? GainedMoney => Kind switch
    {
        ShopType.MISSION_EN => Money.Stamina,
        ShopType.ARENA_EN => Money.ArenaTickets,
        ShopType.GOLD => Money.Gold,
        ShopType.COIN or ShopType.FREE_COIN => Money.Crystals,
        _ => null,
    };

    public static Ware? Of(MShop row)
    {
        if (row.is_package != 0)
        {
            if (row.productpackage is not { } package) return null;
            var price = Price.Of(row.PriceType, package.price);
            return new Ware(package.name, package.description, package.image_resource_name, price);
        }

        if (row.shopProduct is not { } product) return null;
        return new Ware(
            product.name, product.description, product.image_resource_name, Price.Of(row.PriceType, product.price))
        {
            Kind = (ShopType)product.m_resource_type_id_product,
            MasterId = product.m_id_product,
            Amount = product.amount,
            Extra = product.amount_extra,
            Minutes = product.duration_time_for_type3,
        };
    }

    /// <summary>The ware that the store for real money sells under an id, or null if there is none.</summary>
    public static Ware? Of(string productId)
    {
        var row = MasterDataManage.All<MShop>().FirstOrDefault(each => each.product_identifler == productId);
        return row is null ? null : Of(row);
    }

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
