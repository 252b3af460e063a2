namespace Yorunami.Server;

/// <summary>An offer that may be drawn for the time sale.</summary>
/// <param name="Price">The price in gold.</param>
internal sealed record TimeSaleOffer(int Id, Gift Gift, int Price, int LowestRank, int HighestRank, int Weight)
{
    public static TimeSaleOffer Read(TableReader row) => new(
        row.Int("id"), Gift.Read(row), row.Int("price"), row.Int("min_player_rank"), row.Int("max_player_rank"),
        row.Int("appearance_rate"));

    public bool IsFor(Player player) => Weight > 0 && LowestRank <= player.Rank && player.Rank <= HighestRank;
}
