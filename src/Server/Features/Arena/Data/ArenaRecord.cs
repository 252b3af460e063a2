namespace Yorunami.Server;

/// <summary>What a player has reached in the arena in all. The week's points are in <see cref="Scores"/>.</summary>
[Stored("Arena")]
internal sealed class ArenaRecord
{
    public const int FirstClass = 1;

    public int Class { get; set; } = FirstClass;

    public int ClassPoints { get; set; }

    /// <summary>The most points that one fight has brought.</summary>
    public int BestGain { get; set; }
}
