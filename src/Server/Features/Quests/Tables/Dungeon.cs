namespace Yorunami.Server;

/// <param name="Kind">A request's "dungeonType".</param>
/// <param name="Days">Empty when it is always open.</param>
internal sealed record Dungeon(int Kind, string Name, string Description, string Tab, string Backdrop, List<DayOfWeek> Days)
{
    public const int ByWeekday = 1, Challenge = 2;

    public bool IsOpenOn(DayOfWeek day) => Days.Count == 0 || Days.Contains(day);

    public static Dungeon Read(TableReader row) => new(
        row.Int("kind"),
        row["name"],
        row["description"],
        row["image_resource_name"],
        row["image_background"],
        [.. row["days"].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Enum.Parse<DayOfWeek>)]);
}
