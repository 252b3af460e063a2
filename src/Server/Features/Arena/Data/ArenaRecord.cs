namespace Yorunami.Server;

/// <summary>A player's standing in the arena, from the first fight on. The week's points are in <see cref="Scores"/>.</summary>
[Stored("Arena")]
internal sealed class ArenaRecord
{
    public const int FirstClass = 1;

    public int Class { get; set; } = FirstClass;

    /// <summary>Gathered within the class.</summary>
    public int ClassPoints { get; set; }

    public int BestGain { get; set; }
}
