/*
 * Describes a bundle that is sold at one price and lists its products by id; an MShop entry finds
 * it through m_product_package_id.
 */
namespace Yorunami.Client;

public sealed class MProductPackage : MDataCache
{
    public int id { get; private set; }
    public string name { get; private set; } = "";
    public string description { get; private set; } = "";
    public string image_resource_name { get; private set; } = "";
    [AttName("price_type")] public int m_resource_type_id_price { get; private set; }
    public int price { get; private set; }
    /// <summary>
    /// The ids stay texts here and packageProductList parses them at each access, so an id that is
    /// no number throws there and not while the table loads.
    /// </summary>
    public string[] m_shop_product_ids { get; private set; } = [];

    /// <summary>For an id without a product, the list has null.</summary>
    public List<MShopProduct?> packageProductList =>
        [.. m_shop_product_ids.Select(product => MasterDataManage.GetMasterData<MShopProduct>(TypedValue.Integer(product)))];

    public override void Decode(TableReader row)
    {
        id = row.OptionalInt(0);
        name = row[1];
        description = row[2];
        image_resource_name = row[3];
        m_resource_type_id_price = row.OptionalInt(4);
        price = row.OptionalInt(5);
        m_shop_product_ids = row.List(6);
        cacheKey = id;
    }
}
