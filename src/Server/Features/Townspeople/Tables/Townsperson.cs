namespace Yorunami.Server;

/// <summary>Somebody whom the server plays. Units, teams and energy are in a player's document of the same id.</summary>
/// <param name="Name">The card has the one that is shown: it ends in a digit where a person had this one first.</param>
/// <param name="HomeGuild">The id of a <see cref="TownGuild"/>, or 0.</param>
/// <param name="Strength">The level of the band.</param>
/// <param name="Favourite">The first form of the unit that leads it.</param>
internal sealed record Townsperson(
    int Id, string Name, int Gender, string Motto, int HomeGuild, int Strength, int Favourite, string Head, Hours Hours,
    Voice Voice, Habit Habit)
{
    public bool IsOfficial => Habit == Habit.Official;

    public bool IsAwake(long time) => Hours.Include(time);
}
