using System.Globalization;

namespace Yorunami.Server;

/// <param name="Currency">Also names the deck that it draws from.</param>
/// <param name="Rates">In per cent, from one star on.</param>
internal sealed record Gacha(
    bool IsForStarters, int Currency, Gift Price, bool IsSeries, decimal[] Rates, DateTime Opens, DateTime Closes)
{
    private const int StartersType = 2, Crystals = 1, LastOfPoints = 4;

    public bool IsOneForCrystals => Currency == Crystals && !IsSeries;

    public static Gacha Read(TableReader row) => new(
        row.Int("gacha_type") == StartersType, row.Int("price_type"), PriceOf(row), row.Int("multiple_flg") == 1,
        [.. row["probability_desc"].Split(',').Select(rate => decimal.Parse(rate, CultureInfo.InvariantCulture))],
        DateTime.Parse(row["start_time"], CultureInfo.InvariantCulture),
        DateTime.Parse(row["end_time"], CultureInfo.InvariantCulture));

    public bool IsRunning(long now) => GameCalendar.Local(now).DateTime is var time && Opens < time && time <= Closes;

    private static Gift PriceOf(TableReader row) => row.Int("price_type") switch
    {
        Crystals => Gift.Crystals(row.Int("price")),
        <= LastOfPoints => Gift.GachaPoints(row.Int("price")),
        _ => Gift.Item(row.Int("m_item_id_cost"), row.Int("price")),
    };
}
