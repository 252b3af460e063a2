/*
 * Offers the quest tables as lookups by id, each read on first use and then kept in its property's
 * backing field.
 */
namespace Yorunami.Server;

internal sealed class QuestTables(GameTables tables)
{
    /// <summary>
    /// The three tables share one dictionary, so an id must not occur in two of them, or
    /// ToDictionary throws.
    /// </summary>
    public Dictionary<int, Quest> Quests => field ??= QuestsIn("Quest/m_quest", QuestKind.Normal)
        .Concat(QuestsIn("Quest/m_quest_hard", QuestKind.Hard))
        .Concat(QuestsIn("Quest/m_dungeon_quest", QuestKind.Dungeon))
        .ToDictionary(quest => quest.Id);

    public Dictionary<int, Dungeon> Dungeons => field ??= tables.ById("Server/dungeons", Dungeon.Read);

    public Dictionary<int, Enemy> Enemies => field ??=
        tables.ById("Quest/m_enemy", row => new Enemy(row.Int("id"), row.Int("drop_gold"), row.Int("kill_reward_unit_exp")));

    /// <summary>
    /// A box id has many rows, one for each possible content with its weight.
    /// </summary>
    public ILookup<int, (Treasure Treasure, int Weight)> Boxes => field ??= tables.Grouped(
        "Server/treasure_boxes", "box", row => (new Treasure(row.Int("rarity"), Gift.Read(row)), row.Int("weight")));

    private List<Quest> QuestsIn(string table, QuestKind kind) => tables.Rows(table, row => Quest.Read(row, kind));
}
