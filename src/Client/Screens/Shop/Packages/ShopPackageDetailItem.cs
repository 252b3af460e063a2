namespace Yorunami.Client;

/// <summary>One product of a package.</summary>
public sealed class ShopPackageDetailItem : Component
{
    [Wired] public NormalItemControl item = null!;
    [Wired] public Text itemName = null!, itemCount = null!;

    public void SetData(MShopProduct product)
    {
        var (id, type) = (product.m_id_product, product.m_resource_type_id_product);
        var isPiece = type is MResourceType.Item or MResourceType.Disc or MResourceType.Unit;
        item.SetItem(id, type, product.amount);
        (itemName.Value, itemCount.Value) = (product.name, (isPiece ? "×" : "") + GameUtilTool.NumberThreeSprite(product.amount));
    }
}
