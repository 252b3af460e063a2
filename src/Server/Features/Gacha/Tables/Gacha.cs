using System.Globalization;

namespace Yorunami.Server;

/// <summary>A gacha: for one price, it brings one unit or a series of them.</summary>
/// <param name="Currency">The number of the currency, which also says from which deck the units are drawn.</param>
/// <param name="Rates">The chances of one star, two stars and so on, in per cent.</param>
internal sealed record Gacha(
    bool IsForBeginners, int Currency, Gift Price, bool IsSeries, decimal[] Rates, DateTime Opens, DateTime Closes)
{
    private const int BeginnersType = 2;

    // The currencies 2 to 4 are all gacha points, but each has a deck of its own. From 5 on, they are items.
    private const int Crystals = 1, LastPointsCurrency = 4;

    public bool IsSingleForCrystals => Currency == Crystals && !IsSeries;

    public static Gacha Read(TableReader row) => new(
        row.Int("gacha_type") == BeginnersType, row.Int("price_type"), PriceOf(row), row.Int("multiple_flg") == 1,
        [.. row["probability_desc"].Split(',').Select(rate => decimal.Parse(rate, CultureInfo.InvariantCulture))],
        DateTime.Parse(row["start_time"], CultureInfo.InvariantCulture),
        DateTime.Parse(row["end_time"], CultureInfo.InvariantCulture));

    public bool IsRunning(long now)
    {
        var time = GameCalendar.Local(now).DateTime;
        return Opens < time && time <= Closes; // The client compares in the same way.
    }

    private static Gift PriceOf(TableReader row) => row.Int("price_type") switch
    {
        Crystals => Gift.Crystals(row.Int("price")),
        <= LastPointsCurrency => Gift.GachaPoints(row.Int("price")),
        _ => Gift.Item(row.Int("m_item_id_cost"), row.Int("price")),
    };
}
