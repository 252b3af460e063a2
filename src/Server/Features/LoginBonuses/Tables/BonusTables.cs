using System.Globalization;

namespace Yorunami.Server;

/// <summary>The rewards of the login bonus cards, one for each stamp.</summary>
internal sealed class BonusTables(GameTables tables)
{
    public List<Gift> Beginner => field ??= tables.Rows("Master/m_login_bonus_beginner", Gift.Read);

    private List<DatedDay> DailyDays => field ??= tables.Rows("Master/m_login_bonus_daily", Read);

    private List<DatedDay> SpecialDays => field ??= tables.Rows("Master/m_login_bonus_special", Read);

    /// <summary>The rewards of the daily card that runs at that time. Rows with the index 0 don't belong to it.</summary>
    public List<Gift> DailyAt(long time) => Running(DailyDays.Where(day => day.Index != 0).OrderBy(day => day.Index), time);

    public List<Gift> SpecialAt(long time) => Running(SpecialDays, time);

    private static List<Gift> Running(IEnumerable<DatedDay> days, long time)
    {
        var now = GameCalendar.Local(time).DateTime;
        return [.. days.Where(day => day.Start <= now && now <= day.End).Select(day => day.Gift)];
    }

    private static DatedDay Read(TableReader row) =>
        new(row.Int("index"), Date(row["start_time"]), Date(row["end_time"]), Gift.Read(row));

    private static DateTime Date(string cell) => DateTime.Parse(cell, CultureInfo.InvariantCulture);

    private sealed record DatedDay(int Index, DateTime Start, DateTime End, Gift Gift);
}
