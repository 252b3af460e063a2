namespace Yorunami.Server;

/// <summary>A daily mission, or an achievement, which is a step of a chain.</summary>
/// <param name="Days">The weekdays on which a daily mission is offered. If there are none, it is offered every day.</param>
internal sealed record Mission(int Id, int Chain, Merit Counter, int Target, List<Gift> Reward, List<DayOfWeek> Days)
{
    public static Mission Read(TableReader row)
    {
        // Only the table of daily missions has this column.
        var days = row.HasColumn("week_num") ? ReadDays(row["week_num"]) : [];
        return new(
            row.Int("id"), row.Int("index"), (Merit)row.Int("counter"), row.Int("count"),
            [.. ReadGift(row, 1), .. ReadGift(row, 2)], days);
    }

    public bool IsOfferedOn(DayOfWeek day) => Days.Count == 0 || Days.Contains(day);

    private static Gift[] ReadGift(TableReader row, int place) => row[$"amount_{place}"] == ""
        ? []
        : [new((GiftKind)row.Int($"m_resource_type_id_{place}"), row.Int($"m_id_{place}"), row.Int($"amount_{place}"))];

    private static List<DayOfWeek> ReadDays(string cell)
    {
        const string EveryDay = "0";
        return cell == EveryDay ? [] : [.. cell.Split(',').Select(Enum.Parse<DayOfWeek>)];
    }
}
