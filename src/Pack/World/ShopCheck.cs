namespace Yorunami.Pack;

/// <summary>
/// Checks that every offer of the shop names a product or package that exists. Otherwise the server couldn't read the shop, and
/// nobody could log in.
/// </summary>
internal static class ShopCheck
{
    /// <param name="world">The tables, after the check for repeated ids.</param>
    public static void Run(WorldSources world)
    {
        var products = world.HandWrittenTable("Shop/m_shop_product").ToDictionary(row => row["id"]);
        var packages = world.HandWrittenTable("Shop/m_product_package").ToDictionary(row => row["id"]);
        foreach (var offer in world.HandWrittenTable("Shop/m_shop"))
        {
            // FindIn throws an exception if the row doesn't exist.
            if (offer.OptionalInt("is_package") == 1) offer.FindIn(packages, "package", offer["m_product_package_id"]);
            else offer.FindIn(products, "product", offer["m_shop_product_id"]);
        }

        foreach (var package in packages.Values)
        {
            foreach (var id in package["m_shop_product_ids"].Split(',')) package.FindIn(products, "product", id);
        }
    }
}
