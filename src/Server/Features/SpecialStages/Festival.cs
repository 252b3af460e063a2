namespace Yorunami.Server;

/// <summary>The week's event stage. Its grades are all open, and each can be won a few times.</summary>
internal sealed class Festival(QuestTables tables, FestivalTables texts, Merits merits) : Feature
{
    public const int ClearsAWeek = 5;

    public static bool HasClearsLeft(Player player, Quest quest) => ClearsOf(player).GetValueOrDefault(quest.Id) < ClearsAWeek;

    public bool Holds(Quest quest) => quest.Kind == QuestKind.Dungeon && tables.Dungeons[quest.Group].Kind == Dungeon.Festival;

    public void CountWin(Player player, Quest quest)
    {
        ClearsOf(player)[quest.Id] = ClearsOf(player).GetValueOrDefault(quest.Id) + 1;
        merits.Record(player, Merit.FestivalWon);
    }

    /// <summary>What an event's entrance tells beyond any other: its period and limit, its quests and what each surely pays.</summary>
    public void AddTerms(JsonObject entrance, int dungeonId, long now)
    {
        entrance["event_start_time"] = GameCalendar.StartOf(Period.EventWeek, now);
        entrance["event_end_time"] = GameCalendar.EndOf(Period.EventWeek, now);
        entrance["limit_clear"] = ClearsAWeek;
        entrance["quests"] = new JsonArray([.. texts.Quests[dungeonId].Select(quest => JsonValue.Create(quest))]);
        entrance["clear_coins"] = tables.Quests.Values.Where(quest => quest.Kind == QuestKind.Dungeon && quest.Group == dungeonId)
            .ToJsonArray(quest => JsonValue.Create(CoinsOf(quest)));
    }

    public override void AddSections(Sections sections) =>
        sections.AddList("dungeonEventProcess", ClearsOf, Record).When<FestivalClears>();

    // The last wave always leaves its box.
    private int CoinsOf(Quest quest) => tables.Boxes[quest.LastBox.Box].Min(row => row.Treasure.Gift.Amount);

    private static Dictionary<int, int> ClearsOf(Player player) => player.State<FestivalClears>().ByQuest;

    private JsonObject Record(KeyValuePair<int, int> clears) => new()
    {
        ["mDungeonEventQuestId"] = clears.Key,
        ["clearTimes"] = clears.Value,
        ["mDungeonId"] = tables.Quests[clears.Key].Group,
    };
}
