namespace Yorunami.Server;

/// <summary>
/// Migrates saves of earlier versions. These versions stored the counts of a day, week or month beside other values, and cleared
/// the counts when the next period began. Now the counts are in states that <see cref="LastsAttribute">last</see> only for one
/// period.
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

    private static void Rewrite(JsonObject player, long lastCleared)
    {
        // Each call of Begin writes one new state. The arguments are the state's name, the number of its period, and its
        // properties with their values. Take finds the values in the old form.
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

        JsonNode? Take(string state, string property)
        {
            JsonNode? taken = null;
            (player[state] as JsonObject)?.Remove(property, out taken);
            return taken;
        }

        // Writes a state in its new form: an object that has one state for each period, with the period's number as the key. If
        // the old form had no values or no period, nothing is written.
        void Begin(string state, long? period, params (string Property, JsonNode? Value)[] parts)
        {
            var begun = new JsonObject(parts.Where(part => part.Value is not null)
                .Select(part => KeyValuePair.Create(part.Property, part.Value)));
            player.Remove(state);
            if (begun.Count > 0 && period > 0) player[state] = new JsonObject { [$"{period}"] = begun };
        }
    }
}
