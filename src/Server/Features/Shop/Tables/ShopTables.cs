/*
 * Turns the game's tables into the rows that the shop, the exchange and the time sale sell from.
 * Each table is read when it is first needed and then kept. Shop rows take their goods and price
 * from a product or a package, and packages gather their goods from products, so reading one table
 * can cause others to be read.
 */
using System.Globalization;

namespace Yorunami.Server;

internal sealed class ShopTables(GameTables tables)
{
    public Dictionary<int, ShopRow> Shop => field ??= tables.ById("Shop/m_shop", ReadShopRow);

    public Dictionary<int, ShopRow> Exchange => field ??= tables.ById("Shop/m_exchange_shop", ReadExchangeRow);

    public Dictionary<int, TimeSaleOffer> TimeSale => field ??= tables.ById("Shop/m_discount_shop", TimeSaleOffer.Read);

    private Dictionary<int, Product> Products => field ??= tables.ById("Shop/m_shop_product", Product.Read);

    private Dictionary<int, Product> Packages => field ??= tables.ById("Shop/m_product_package", ReadPackage);

    private static ShopRow ReadExchangeRow(TableReader row) => ReadCommonColumns(
        row, [Gift.Read(row)], Gift.Medals(row.Int("price")), LimitKind.Calendar);

    private static ShopRow ReadCommonColumns(
        TableReader row, IReadOnlyList<Gift> goods, Gift? cost, LimitKind kind, int periodLength = 1)
    {
        var unit = (PeriodUnit)row.OptionalInt("period_unit");
        var limits = new PurchaseLimits(kind, row.OptionalInt("limit"), unit, periodLength);
        return new(row.Int("id"), goods, cost, limits, row.Date("start_time"), row.Date("end_time"));
    }

    private ShopRow ReadShopRow(TableReader row)
    {
        var product = row.OptionalInt("is_package") == 1
            ? Packages[row.Int("m_product_package_id")]
            : Products[row.Int("m_shop_product_id")];

        // Despite its name, this column says how purchases are limited.
        var kind = (LimitKind)row.OptionalInt("product_type");
        var shopRow = ReadCommonColumns(row, product.Goods, product.Cost, kind, periodLength: row.OptionalInt("period"));
        if (!product.CostsRealMoney) return shopRow;

        // Price types 1 to 3 leave Cost null, so ShopRequests refuses the row, and PaymentRequests
        // finds it by its StoreId instead.
        return shopRow with { StoreId = row["product_identifier"], StorePrice = product.Price };
    }

    /// <summary>
    /// Only the goods come from the products; the price is the package's own. An id may be
    /// repeated: "7,7,9" gives the goods of 7 twice.
    /// </summary>
    private Product ReadPackage(TableReader row) => new(
        [.. row["m_shop_product_ids"].Split(',').SelectMany(id => Products[int.Parse(id, CultureInfo.InvariantCulture)].Goods)],
        row.Int("price_type"), row.Int("price"));
}
