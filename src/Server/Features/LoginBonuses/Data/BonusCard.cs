namespace Yorunami.Server;

/// <summary>A card that takes one stamp a game day.</summary>
internal sealed class BonusCard
{
    public int Stamps { get; set; }

    public long LastStamped { get; set; }
}
