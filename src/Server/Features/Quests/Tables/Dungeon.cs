namespace Yorunami.Server;

/// <param name="Kind">A request's "dungeonType".</param>
/// <param name="Days">Empty when it is open on every day.</param>
/// <param name="Week">A festival's place in the rotation.</param>
internal sealed record Dungeon(
    int Kind, string Name, string Description, string Tab, string Backdrop, List<DayOfWeek> Days, int Week)
{
    public const int ByWeekday = 1, Challenge = 2, Festival = 3;

    public bool IsOpenAt(long time) => Kind == Festival
        ? Week == GameCalendar.RotationOf(time)
        : Days.Count == 0 || Days.Contains(GameCalendar.WeekdayOf(time));

    public static Dungeon Read(TableReader row) => new(
        row.Int("kind"),
        row["name"],
        row["description"],
        row["image_resource_name"],
        row["image_background"],
        [.. row["days"].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Enum.Parse<DayOfWeek>)],
        row.Int("week"));
}
