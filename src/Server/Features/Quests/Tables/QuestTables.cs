namespace Yorunami.Server;

internal sealed class QuestTables(GameTables tables)
{
    public Dictionary<int, Quest> Quests => field ??= tables.Rows("Quest/m_quest", row => Quest.Read(row, QuestKind.Normal))
        .Concat(tables.Rows("Quest/m_quest_hard", row => Quest.Read(row, QuestKind.Hard)))
        .Concat(tables.Rows("Quest/m_dungeon_quest", row => Quest.Read(row, QuestKind.Dungeon)))
        .ToDictionary(quest => quest.Id);

    public Dictionary<int, Dungeon> Dungeons => field ??= tables.ById("Server/dungeons", Dungeon.Read);

    public Dictionary<int, Enemy> Enemies => field ??=
        tables.ById("Quest/m_enemy", row => new Enemy(row.Int("id"), row.Int("drop_gold"), row.Int("kill_reward_unit_exp")));

    /// <summary>
    /// The treasures that can be in a treasure box, by the box's id. Each time, one of them is drawn by its weight.
    /// </summary>
    public ILookup<int, (Treasure Treasure, int Weight)> Boxes => field ??= tables.Grouped(
        "Server/treasure_boxes", "box", row => (new Treasure(row.Int("rarity"), Gift.Read(row)), row.Int("weight")));
}
