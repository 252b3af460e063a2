namespace Yorunami.Server;

/// <summary>How hard the townspeople of a match play.</summary>
/// <param name="LevelShare">The townspeople's level, as a share of the person's.</param>
/// <param name="Hesitation">How many milliseconds each of their requests for a turn is held back.</param>
internal sealed record Difficulty(double LevelShare, long Hesitation)
{
    public static Difficulty Normal { get; } = new(1, 1000);

    /// <summary>All difficulties from which a player can choose, the easiest first.</summary>
    public static IReadOnlyList<Difficulty> All { get; } = [new(0.8, 2000), Normal, new(1.2, 300)];

    /// <summary>
    /// Whether a townsperson is weak enough for an easy match against a person, or strong enough for a hard one.
    /// </summary>
    public bool Suits(int townspersonsLevel, double personsLevel) => LevelShare switch
    {
        < 1 => townspersonsLevel <= personsLevel * LevelShare,

        // Being stronger at all is enough: nobody has 1.2 times the level of the strongest persons.
        > 1 => townspersonsLevel > personsLevel,
        _ => true,
    };
}
