namespace Yorunami.Server;

/// <summary>
/// The festival, a dungeon that is open for one week. Its quests are called grades. All of them are open from the start, and each
/// can be won a few times.
/// </summary>
internal sealed class Festival(QuestTables tables, FestivalTables festivalTables, Merits merits) : Feature
{
    public const int ClearsAWeek = 5;

    public static bool HasClearsLeft(Player player, Quest quest) => ClearsOf(player).GetValueOrDefault(quest.Id) < ClearsAWeek;

    public bool Holds(Quest quest) => quest.Kind == QuestKind.Dungeon && tables.Dungeons[quest.Group].Kind == Dungeon.Festival;

    public void CountWin(Player player, Quest quest)
    {
        ClearsOf(player)[quest.Id] = ClearsOf(player).GetValueOrDefault(quest.Id) + 1;
        merits.Record(player, Merit.FestivalWon);
    }

    /// <summary>
    /// Adds to an entrance what only a festival has: its week, its quests, and how often each can be won. Clients have no table
    /// of these quests, so each is sent as a text with all its columns. The lists "quests" and "clear_coins" have the same order.
    /// </summary>
    public void AddTerms(JsonObject entrance, int dungeonId, long now)
    {
        var grades = tables.Quests.Values.Where(quest => quest.Kind == QuestKind.Dungeon && quest.Group == dungeonId);
        entrance["event_start_time"] = GameCalendar.StartOf(Period.EventWeek, now);
        entrance["event_end_time"] = GameCalendar.EndOf(Period.EventWeek, now);
        entrance["limit_clear"] = ClearsAWeek;
        entrance["quests"] = new JsonArray([.. festivalTables.QuestTexts[dungeonId].Select(text => JsonValue.Create(text))]);
        entrance["clear_coins"] = grades.ToJsonArray(quest => JsonValue.Create(LeastCoinsOf(quest)));
    }

    public override void AddSections(Sections sections) =>
        sections.AddList("dungeonEventProcess", ClearsOf, Record).WhenChanged<FestivalClears>();

    // The last wave always leaves a box, which holds nothing but coins.
    private int LeastCoinsOf(Quest quest) => tables.Boxes[quest.LastBox.Id].Min(row => row.Treasure.Gift.Amount);

    private static Dictionary<int, int> ClearsOf(Player player) => player.State<FestivalClears>().ByQuest;

    private JsonObject Record(KeyValuePair<int, int> clears) => new()
    {
        ["mDungeonEventQuestId"] = clears.Key,
        ["clearTimes"] = clears.Value,
        ["mDungeonId"] = tables.Quests[clears.Key].Group,
    };
}
