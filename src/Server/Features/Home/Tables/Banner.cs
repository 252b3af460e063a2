using System.Globalization;

namespace Yorunami.Server;

/// <param name="ScreenKind">The kind of screen that a tap opens, as the client numbers them.</param>
/// <param name="Target">The tab of that screen, or the address of a page.</param>
/// <param name="IsShown">Whether a player sees the banner at a certain time.</param>
internal sealed record Banner(
    int Id, string Name, string Description, string Picture, int ScreenKind, string Target, Func<Player, long, bool> IsShown)
{
    public static Banner Read(TableReader row) =>
        new(row.Int("id"), row["name"], row["description"], row["picture"], row.Int("jump"), row["target"], Rule(row["when"]));

    // Reads when a banner is shown, such as "from rank 5", "days 1-7" (of each month) or "Monday-Friday". With "start gacha" it
    // is shown for as long as the player can draw from the gacha for beginners. Weeks begin with Sunday here, so a range of
    // weekdays can't go past Saturday.
    private static Func<Player, long, bool> Rule(string when) => when.Split(' ', '-') switch
    {
        ["always"] => (_, _) => true,
        ["start", "gacha"] => GachaRequests.HasBeginnerDraws,
        ["from", "rank", var rank] => (player, _) => player.Rank >= Number(rank),
        ["days", var first, var last] => OnDays(date => date.Day >= Number(first) && date.Day <= Number(last)),
        [var day] => OnDays(date => date.DayOfWeek == Weekday(day)),
        [var first, var last] => OnDays(date => date.DayOfWeek >= Weekday(first) && date.DayOfWeek <= Weekday(last)),
        _ => throw new InvalidDataException($"A banner cannot be shown '{when}'."),
    };

    private static Func<Player, long, bool> OnDays(Func<DateOnly, bool> fits) => (_, now) => fits(GameCalendar.GameDateOf(now));

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    private static DayOfWeek Weekday(string name) => Enum.Parse<DayOfWeek>(name);
}
