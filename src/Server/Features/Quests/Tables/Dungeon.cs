namespace Yorunami.Server;

/// <summary>A dungeon: a group of quests that is open only on some days or in some weeks, or always.</summary>
/// <param name="Kind">One of the constants below, which requests name as "dungeonType".</param>
/// <param name="Days">The weekdays on which the dungeon is open. If there are none, it is open on every day.</param>
/// <param name="Week">The week of the rotation in which a festival is open, from 0.</param>
internal sealed record Dungeon(
    int Kind, string Name, string Description, string Tab, string Backdrop, List<DayOfWeek> Days, int Week)
{
    public const int ByWeekday = 1, Challenge = 2, Festival = 3;

    public bool IsOpenAt(long time)
    {
        if (Kind == Festival) return Week == GameCalendar.RotationOf(time);

        return Days.Count == 0 || Days.Contains(GameCalendar.WeekdayOf(time));
    }

    public static Dungeon Read(TableReader row) => new(
        row.Int("kind"),
        row["name"],
        row["description"],
        row["image_resource_name"],
        row["image_background"],
        [.. row["days"].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Enum.Parse<DayOfWeek>)],
        row.Int("week"));
}
