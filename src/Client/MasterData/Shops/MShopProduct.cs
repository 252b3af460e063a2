/*
 * Describes a single product with its price and contents, which an MShop entry finds by
 * m_shop_product_id and a package through packageProductList.
 */
namespace Yorunami.Client;

public sealed class MShopProduct : MDataCache
{
    public int id { get; private set; }
    public string name { get; private set; } = "";
    public string description { get; private set; } = "";
    public string image_resource_name { get; private set; } = "";
    public int price_type { get; private set; }
    public int price { get; private set; }
    [AttName("m_resource_type_id")] public int m_resource_type_id_product { get; private set; }
    /// <summary>
    /// MShop has a member of the same name, but there it is the number of a LimitKind.
    /// </summary>
    public int product_type { get; private set; }
    public int amount { get; private set; }
    public int amount_extra { get; private set; }

    public int percent { get; private set; }

    /// <summary>For how many minutes a boost lasts.</summary>
    [AttName("duration_time")] public int duration_time_for_type3 { get; private set; }

    [AttName("m_id")] public int m_id_product { get; private set; }

    /// <summary>
    /// Cells are taken by position and not by the AttName headers, so a column inserted into the
    /// table shifts each index after it.
    /// </summary>
    public override void Decode(TableReader row)
    {
        id = row.OptionalInt(0);
        name = row[1];
        description = row[2];
        image_resource_name = row[3];
        price_type = row.OptionalInt(4);
        price = row.OptionalInt(5);
        m_resource_type_id_product = row.OptionalInt(6);
        product_type = row.OptionalInt(7);
        amount = row.OptionalInt(8);
        amount_extra = row.OptionalInt(9);
        percent = row.OptionalInt(10);
        duration_time_for_type3 = row.OptionalInt(11);
        // This id is read from column 12, apart from the resource type in column 6 to which it
        // belongs.
        m_id_product = row.OptionalInt(12);
        cacheKey = id;
    }
}
