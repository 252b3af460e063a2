namespace Yorunami.Server;

/// <summary>What a shop entry grants, and its price.</summary>
internal sealed record Product(Gift Gift, int Currency, int Price)
{
    public const int Crystals = 4;

    public static Product Read(TableReader row) => new(Gift.Read(row), row.Int("price_type"), row.Int("price"));
}
