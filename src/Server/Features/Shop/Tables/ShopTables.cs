namespace Yorunami.Server;

internal sealed class ShopTables(GameTables tables)
{
    /// <summary>The product of each shop entry that sells a single one.</summary>
    public Dictionary<int, Product> Entries => field ??= tables.ById("Shop/m_shop", row => row.OptionalInt("m_shop_product_id"))
        .Join(tables.ById("Shop/m_shop_product", Product.Read), entry => entry.Value, product => product.Key,
            (entry, product) => (entry.Key, product.Value))
        .ToDictionary();
}
