namespace Yorunami.Server;

[Stored("Stall")]
internal sealed class StallVisits
{
    /// <summary>When the player last took a gift, or 0.</summary>
    [Time(TimeKind.Moment)]
    public long LastReceipt { get; set; }

    /// <summary>
    /// How many gifts the player has taken at each of the stall's opening hours. The key is 1 for the first opening of the day,
    /// 2 for the second, and so on.
    /// </summary>
    public Dictionary<int, int> ByHour { get; set; } = [];

    public int GiftsOf(int opening) => ByHour.GetValueOrDefault(opening);

    public void CountGiftOf(int opening) => ByHour[opening] = GiftsOf(opening) + 1;
}
