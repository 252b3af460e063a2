namespace Yorunami.Server;

/// <summary>A login bonus card, which gets at most one stamp on each game day.</summary>
internal sealed class BonusCard
{
    public int Stamps { get; set; }

    [Time(TimeKind.Renewal)]
    public long LastStamped { get; set; }
}
