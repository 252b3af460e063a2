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
        WriteState("Festival", NumberOf(Period.EventWeek), ("ByQuest", Take("Festival", "ByQuest")));
        WriteState("ArenaWeek", NumberOf(Period.ArenaWeek),
            ("Wins", Take("Arena", "WinsOfWeek")), ("Defeats", Take("Arena", "DefeatsOfWeek")));
        WriteState("DailyMissions", NumberOf(Period.Day), ("Ids", Take("Missions", "Today")));
        WriteState("FeatsOfDay", (long?)Take("Feats", "Day"), ("Counts", Take("Feats", "OnDay")));
        WriteState("Presents", (long?)Take("Mail", "PresentDay"), ("Count", Take("Mail", "PresentsOnDay")));
        WriteState("PaidMatches", (long?)Take("Pvp", "PaidDay"), ("Count", Take("Pvp", "PaidOnDay")));
        WriteState("RaidClaims", (long?)Take("RaidClaims", "Week"), ("Ids", Take("RaidClaims", "Ids")));
        var lastOrder = (long?)Take("Spending", "LastOrder") ?? 0;
        WriteState("MonthsSpending", GameCalendar.NumberOf(Period.Month, lastOrder), ("Yen", Take("Spending", "Spent")));
        player.Remove("LoginDaysOfMonth", out var days);
        WriteState("MonthsCards", NumberOf(Period.GameMonth), ("LoginDays", days), ("Special", Take("LoginBonuses", "Special")));

        WriteState("CampWeek", (long?)Take("Pvp", "Week"), ("Matches", Take("Pvp", "ForCamp")));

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
        void WriteState(string state, long? period, params (string Property, JsonNode? Value)[] parts)
        {
            var values = new JsonObject(parts.Where(part => part.Value is not null)
                .Select(part => KeyValuePair.Create(part.Property, part.Value)));

            // The old form may have had the same name.
            player.Remove(state);
            if (values.Count > 0 && period > 0) player[state] = new JsonObject { [$"{period}"] = values };
        }
    }
}
