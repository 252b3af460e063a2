namespace Yorunami.Client;

/// <summary>An entry of the shop: a product or a package, and when and how often it can be bought.</summary>
public sealed class MShop : MDataCache
{
    public int id { get; private set; }
    public string tab_name { get; private set; } = "";
    public int tab { get; private set; }
    public string effect_resource_name { get; private set; } = "";

    /// <summary>How purchases are limited: the number of a <see cref="LimitKind"/>.</summary>
    public int product_type { get; private set; }

    /// <summary>How many purchases the limit allows, or 0 if there is no limit.</summary>
    public int limit { get; private set; }

    public int period_unit { get; private set; }

    /// <summary>How many days, weeks or months a rolling period lasts.</summary>
    public int period { get; private set; }

    public int is_package { get; private set; }
    public int m_shop_product_id { get; private set; }
    public int m_product_package_id { get; private set; }
    [AttName("start_time")] public DateTime product_effective_start_time { get; private set; }
    [AttName("end_time")] public DateTime product_effective_end_time { get; private set; }

    /// <summary>The number of the platform on which the entry is sold, or 0 for every platform.</summary>
    public int platform { get; private set; }

    /// <summary>The name that the entry has in the platform's store, if it is bought with real money.</summary>
    [AttName("product_identifier")] public string product_identifler { get; private set; } = "";

    /// <summary>Whether the entry is marked as limited in time.</summary>
    public bool isLimit { get; private set; }

    /// <summary>The price in real money, as the platform's store writes it. The shop's screens set it.</summary>
    public string priceString { get; set; } = "";

    public MShopProduct? shopProduct => MasterDataManage.GetMasterData<MShopProduct>(m_shop_product_id);
    public MProductPackage? productpackage => MasterDataManage.GetMasterData<MProductPackage>(m_product_package_id);

    public int PriceType
    {
        get
        {
            int? currency = is_package != 0 ? productpackage?.m_resource_type_id_price : shopProduct?.price_type;
            return currency ?? 0;
        }
    }

    public PurchaseLimits Limits => new((LimitKind)product_type, limit, (PeriodUnit)period_unit, period);

    public override void Decode(TableReader row)
    {
        id = row.OptionalInt(0);
        tab_name = row[1];
        tab = row.Int(2);
        effect_resource_name = row[3];
        product_type = row.OptionalInt(4);
        limit = row.OptionalInt(5);
        period_unit = row.OptionalInt(6);
        period = row.OptionalInt(7);
        is_package = row.OptionalInt(8);
        m_shop_product_id = row.OptionalInt(9);
        m_product_package_id = row.OptionalInt(10);
        product_effective_start_time = row.Date(11);
        product_effective_end_time = row.Date(12);
        platform = row.OptionalInt(13);
        product_identifler = row[14];
        isLimit = row.OptionalNumberFlag(15);
        cacheKey = id;
    }

    public bool IsOnSale(DateTime now) => now >= product_effective_start_time && now <= product_effective_end_time;

    protected override void OnAccepted() => MShopTabManager.GetInstance().AddMShopData(this);
}
