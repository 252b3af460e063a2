/*
 * Reads a store product's platform, its paid and free coins and its amount from a row by column
 * position.
 */
namespace Yorunami.Client;

/// <summary>A product of the platform's store.</summary>
public sealed class Product : DataBase
{
    public int productId { get; private set; }
    public int platform { get; private set; }
    public int paidCoin { get; private set; }
    public int freeCoin { get; private set; }
    public int jpAmount { get; private set; }

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        productId = row.Int(1);
        platform = row.Int(2);
        // The name and description are inherited from DataBase and are filled here directly, since
        // base.Decode isn't called.
        name = row[3];
        description = row[4];
        paidCoin = row.Int(5);
        freeCoin = row.Int(6);
        jpAmount = row.Int(7);
        cacheKey = id;
    }
}
