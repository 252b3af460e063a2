namespace Yorunami.Server;

/// <summary>
/// Moves the counts of the present day, week or month into states of their own, which <see cref="LastsAttribute">last</see>
/// only for that period. Earlier versions stored them beside other values, and cleared them when the next period began.
/// </summary>
internal sealed class StatesByPeriod(Database database)
{
    public Migration Migration => new("periods-1", Migration.NoSql, () =>
    {
        foreach (var (id, state) in database.Rows<(int, string)>("SELECT id, state FROM players"))
        {
            var player = JsonNode.Parse(state)!.AsObject();
            Rewrite(player, lastCleared: (long?)player["PeriodsTurned"] ?? 0);
            database.Execute("UPDATE players SET state = $2 WHERE id = $1", id, player.ToJsonString(PlayerDocument.Format));
        }
    });

    // Brings a player's document into the new form. "lastCleared" is the time at which the old form's counts were last cleared.
    private static void Rewrite(JsonObject player, long lastCleared)
    {
        // Each call of Begin writes one new state. It gets the state's name, its period, and values from the old form.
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

        // The weeks whose medals the player hasn't got yet, each with the camp for which the player has fought.
        foreach (var (unpaid, camp) in Take("Pvp", "UnpaidWeeks") as JsonObject ?? [])
        {
            var weeks = FindOrAdd(player, "CampWeek");
            FindOrAdd(weeks, unpaid)["FoughtFor"] = camp?.DeepClone();
        }

        long NumberOf(Period period) => GameCalendar.NumberOf(period, lastCleared);

        static JsonObject FindOrAdd(JsonObject parent, string key)
        {
            if (parent[key] is JsonObject found) return found;

            var added = new JsonObject();
            parent[key] = added;
            return added;
        }

        // Removes a property from the state that held it in the old form.
        JsonNode? Take(string state, string property)
        {
            JsonNode? taken = null;
            (player[state] as JsonObject)?.Remove(property, out taken);
            return taken;
        }

        // Writes a state in its new form, which has an object for each period, named by the period's number.
        void Begin(string state, long? period, params (string Property, JsonNode? Value)[] parts)
        {
            var begun = new JsonObject(parts.Where(part => part.Value is not null)
                .Select(part => KeyValuePair.Create(part.Property, part.Value)));
            player.Remove(state);
            if (begun.Count > 0 && period > 0) player[state] = new JsonObject { [$"{period}"] = begun };
        }
    }
}
