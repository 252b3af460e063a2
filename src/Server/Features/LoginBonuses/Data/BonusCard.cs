namespace Yorunami.Server;

/// <summary>A card that takes one stamp a game day.</summary>
internal sealed class BonusCard
{
    public int Stamps { get; set; }

    [Time(TimeKind.Turn)]
    public long LastStamped { get; set; }
}
