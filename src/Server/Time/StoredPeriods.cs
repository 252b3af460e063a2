using System.Globalization;

namespace Yorunami.Server;

/// <summary>
/// All that the store holds for each day, week or month, by the period's number: features' rows, and states that
/// <see cref="LastsAttribute">last</see> a period. It outlasts the period's end, because the clock that ended it may prove wrong.
/// Once the game has been played in a few later ones, it is forgotten: however far a clock is ahead, it isn't for so long.
/// </summary>
internal sealed class StoredPeriods(Database database, Features features, Agenda agenda, GameClock clock) : Feature
{
    /// <summary>The last so many in which somebody has played, in whatever order the clock has shown them.</summary>
    public const int Kept = 4;

    private static readonly Period[] All = Enum.GetValues<Period>();

    public override IEnumerable<Migration> Migrations =>
    [
        new("played-1", """
            CREATE TABLE played (id INTEGER PRIMARY KEY, period INTEGER NOT NULL, number INTEGER NOT NULL, UNIQUE (period, number))
            """),
    ];

    public override IEnumerable<PeriodRows> RowsByPeriod =>
        All.Select(period => new PeriodRows("played", "number", period, $"period = {(int)period}"));

    private IEnumerable<PeriodRows> Rows => features.All.SelectMany(feature => feature.RowsByPeriod);

    public override void OnStart() => agenda.BookOnce<PastIsForgotten>(GameCalendar.EndOf(Period.EventWeek, clock.Now));

    public override void OnLogin(Call call, bool isFirstOfDay) => Array.ForEach(All, NotePlayed);

    public override void OnTurn(Player player, Period period) => NotePlayed(period);

    public void ForgetPast()
    {
        foreach (var (table, column, period, which) in Rows)
        {
            database.Execute(
                $"""
                DELETE FROM {table} WHERE {which} AND {column} < $1
                AND {column} NOT IN (SELECT number FROM played WHERE period = $2 ORDER BY id DESC LIMIT {Kept})
                """,
                GameCalendar.NumberOf(period, clock.Now), (int)period);
        }
    }

    /// <summary>What was stored while the clock stood before the game's first day, by as much as it was wrong.</summary>
    public void MoveIntoGame(long now, long by)
    {
        foreach (var (table, column, period, which) in Rows)
        {
            database.Execute(
                $"UPDATE OR IGNORE {table} SET {column} = {column} + $2 WHERE {which} AND {column} < $1",
                First(period), Shift(period));
        }

        foreach (var (id, state) in database.Rows<(int, string)>("SELECT id, state FROM players"))
        {
            var player = JsonNode.Parse(state)!.AsObject();
            foreach (var (key, period) in LastsAttribute.All)
            {
                if (player[key] is JsonObject states) player[key] = Moved(states, period);
            }

            database.Execute("UPDATE players SET state = $2 WHERE id = $1", id, player.ToJsonString(PlayerDocument.Format));
        }

        long First(Period period) => GameCalendar.NumberOf(period, GameCalendar.FirstDay);

        long Shift(Period period) => GameCalendar.NumberOf(period, now) - GameCalendar.NumberOf(period, now - by);

        JsonObject Moved(JsonObject states, Period period) => new(
            from state in states
            let number = long.Parse(state.Key, CultureInfo.InvariantCulture)
            group state.Value by number < First(period) ? number + Shift(period) : number into same
            select KeyValuePair.Create($"{same.Key}", same.Last()?.DeepClone()));
    }

    private void NotePlayed(Period period) => database.Execute(
        """
        REPLACE INTO played (period, number)
        SELECT $1, $2 WHERE $2 IS NOT (SELECT number FROM played WHERE period = $1 ORDER BY id DESC LIMIT 1)
        """,
        (int)period, GameCalendar.NumberOf(period, clock.Now));
}
