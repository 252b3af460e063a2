namespace Yorunami.Client;

public sealed class MAchievementDaily : MMission
{
    /// <summary>
    /// The weekdays on which the mission is offered, joined by commas. They are names, or numbers with 0 for Sunday. "0" or "0.0"
    /// alone stands for every day.
    /// </summary>
    public string Week_num { get; private set; } = "";

    public override void Decode(TableReader row)
    {
        base.Decode(row);
        Week_num = row[13];
        DecodeMission(row, 4);
    }

    public bool IsOfferedOn(DayOfWeek day) =>
        Week_num is "0" or "0.0" || Week_num.Split(',').Any(listed => listed == $"{(int)day}" || listed == $"{day}");
}
