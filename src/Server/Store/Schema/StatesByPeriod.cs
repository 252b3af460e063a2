namespace Yorunami.Server;

/// <summary>
/// Saves from before states could <see cref="LastsAttribute">last</see> a period held the counts of the present one beside other
/// things, and each turn cleared them.
/// </summary>
internal sealed class StatesByPeriod(Database database)
{
    public Migration Migration => new("periods-1", "SELECT 1", () =>
    {
        foreach (var (id, state) in database.Rows<(int, string)>("SELECT id, state FROM players"))
        {
            var player = JsonNode.Parse(state)!.AsObject();
            Rewrite(player, turned: (long?)player["PeriodsTurned"] ?? 0);
            database.Execute("UPDATE players SET state = $2 WHERE id = $1", id, player.ToJsonString(PlayerDocument.Format));
        }
    });

    private static void Rewrite(JsonObject player, long turned)
    {
        Begin("Festival", NumberOf(Period.EventWeek), ("ByQuest", Take("Festival", "ByQuest")));
        Begin("ArenaWeek", NumberOf(Period.ArenaWeek),
            ("Wins", Take("Arena", "WinsOfWeek")), ("Defeats", Take("Arena", "DefeatsOfWeek")));
        Begin("DailyMissions", NumberOf(Period.Day), ("Ids", Take("Missions", "Today")));
        Begin("FeatsOfDay", (long?)Take("Feats", "Day"), ("Counts", Take("Feats", "OnDay")));
        Begin("Presents", (long?)Take("Mail", "PresentDay"), ("Count", Take("Mail", "PresentsOnDay")));
        Begin("PaidMatches", (long?)Take("Pvp", "PaidDay"), ("Count", Take("Pvp", "PaidOnDay")));
        Begin("RaidClaims", (long?)Take("RaidClaims", "Week"), ("Ids", Take("RaidClaims", "Ids")));
        var lastOrder = (long?)Take("Spending", "LastOrder") ?? 0;
        Begin("MonthsSpending", GameCalendar.NumberOf(Period.Month, lastOrder), ("Yen", Take("Spending", "Spent")));
        player.Remove("LoginDaysOfMonth", out var days);
        Begin("MonthsCards", NumberOf(Period.GameMonth), ("LoginDays", days), ("Special", Take("LoginBonuses", "Special")));

        Begin("CampWeek", (long?)Take("Pvp", "Week"), ("Matches", Take("Pvp", "ForCamp")));
        foreach (var (unpaid, camp) in Take("Pvp", "UnpaidWeeks") as JsonObject ?? [])
        {
            if (player["CampWeek"] is not JsonObject weeks) player["CampWeek"] = weeks = [];
            if (weeks[unpaid] is not JsonObject own) weeks[unpaid] = own = [];
            own["FoughtFor"] = camp?.DeepClone();
        }

        long NumberOf(Period period) => GameCalendar.NumberOf(period, turned);

        JsonNode? Take(string state, string property)
        {
            JsonNode? taken = null;
            (player[state] as JsonObject)?.Remove(property, out taken);
            return taken;
        }

        void Begin(string state, long? period, params (string Property, JsonNode? Value)[] parts)
        {
            var begun = new JsonObject(parts.Where(part => part.Value is not null)
                .Select(part => KeyValuePair.Create(part.Property, part.Value)));
            player.Remove(state);
            if (begun.Count > 0 && period > 0) player[state] = new JsonObject { [$"{period}"] = begun };
        }
    }
}
