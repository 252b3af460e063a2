/*
 * Fills one entry of the package popup's grid from a product row.
 */
namespace Yorunami.Client;

public sealed class ShopPackageDetailItem : Component
{
    [Wired] public NormalItemControl item = null!;
    [Wired] public Text itemName = null!, itemCount = null!;

    public void SetData(MShopProduct product)
    {
        var type = product.m_resource_type_id_product;
        // Only these three types get their amount from Times. For example, 5 of an item goes
        // there, other types to NumberThreeSprite.
        var isPiece = type is MResourceType.Item or MResourceType.Disc or MResourceType.Unit;
        item.SetItem(product.m_id_product, type, product.amount);
        itemName.Value = product.name;
        itemCount.Value = isPiece ? GameUtilTool.Times(product.amount) : GameUtilTool.NumberThreeSprite(product.amount);
    }
}
