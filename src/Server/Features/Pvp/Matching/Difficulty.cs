namespace Yorunami.Server;

/// <summary>How hard the townspeople of a match play.</summary>
/// <param name="LevelShare">The townspeople's level, as a share of the person's.</param>
/// <param name="Hesitation">How many milliseconds each of their requests for a turn is held back.</param>
internal sealed record Difficulty(double LevelShare, long Hesitation)
{
    public static Difficulty Normal { get; } = new(1, 1000);

    /// <summary>All difficulties from which a player can choose, the easiest first.</summary>
    public static IReadOnlyList<Difficulty> All { get; } = [new(0.8, 2000), Normal, new(1.2, 300)];
}
