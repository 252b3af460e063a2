namespace Yorunami.Server;

/// <summary>
/// Somebody whom the server plays, as the table has them. Their units, teams and energies are in the
/// player's document of the same id.
/// </summary>
/// <param name="Name">The name in the table. If a person had it first, players see it with a number behind it.</param>
/// <param name="Gender">1 for a woman, and 2 for a man.</param>
/// <param name="HomeGuild">The id of the <see cref="TownGuild"/> where the townsperson belongs, or 0.</param>
/// <param name="Level">The level of their units. Their rank is the same, or higher if contests need it.</param>
/// <param name="Favourite">The id of the first form of the unit that leads their team.</param>
/// <param name="Head">The name of their picture.</param>
/// <param name="Hours">The quarters of the day in which they are awake.</param>
internal sealed record Townsperson(
    int Id, string Name, int Gender, string Motto, int HomeGuild, int Level, int Favourite, string Head, Hours Hours,
    Voice Voice, Habit Habit)
{
    public bool IsOfficial => Habit == Habit.Official;

    public bool IsAwake(long time) => Hours.Include(time);
}
