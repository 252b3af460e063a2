using System.Text;

namespace Yorunami.Server;

/// <summary>What the rules need of the tables, read from the same master bundle that clients download.</summary>
internal sealed class GameTables(string contentFolder)
{
    private List<PackedTable> Packed => field ??= PackedTable.ReadAll(
        Path.Combine(contentFolder, ResourcePaths.ServerFolder, ResourcePaths.BundleFile(ResourcePaths.MasterBundle)));

    public Dictionary<int, Quest> Quests => field ??= Rows("Quest/m_quest", row => Quest.Read(row, QuestKind.Normal))
        .Concat(Rows("Quest/m_quest_hard", row => Quest.Read(row, QuestKind.Hard)))
        .Concat(Rows("Quest/m_dungeon_quest", row => Quest.Read(row, QuestKind.Dungeon)))
        .ToDictionary(quest => quest.Id);

    public Dictionary<int, Dungeon> Dungeons => field ??= ById("Server/dungeons", Dungeon.Read);

    public Dictionary<int, Enemy> Enemies => field ??=
        ById("Quest/m_enemy", row => new Enemy(row.Int("id"), row.Int("drop_gold"), row.Int("kill_reward_unit_exp")));

    /// <summary>The lines of each reward.</summary>
    public ILookup<int, Gift> Rewards => field ??= Grouped("Master/m_reward_detail", "m_reward_id", Gift.Read);

    /// <summary>What each treasure box may hold.</summary>
    public ILookup<int, (Treasure Treasure, int Weight)> Boxes => field ??=
        Grouped("Server/treasure_boxes", "box", row => (new Treasure(row.Int("rarity"), Gift.Read(row)), row.Int("weight")));

    public Dictionary<int, int> DiscPrices => field ??= ById("Master/m_disc", row => row.Int("sell_price"));

    /// <summary>The product of each shop entry that sells a single one.</summary>
    public Dictionary<int, Product> Shop => field ??= ById("Shop/m_shop", row => row.OptionalInt("m_shop_product_id"))
        .Join(ById("Shop/m_shop_product", Product.Read), entry => entry.Value, product => product.Key,
            (entry, product) => (entry.Key, product.Value))
        .ToDictionary();

    public Ladder UnitLevels => field ??= new(Rows("Unit/m_unit_level", row => row.Int("exp")));

    public Ladder PlayerRanks => field ??= new(Rows("Master/m_player_rank", row => row.Int("exp")));

    private List<int> StaminaByRank => field ??= Rows("Master/m_player_rank", row => row.Int("mission_en"));

    private Dictionary<int, int> UnitRarities => field ??= ById("Unit/m_unit", row => row.Int("m_unit_rarity_id"));

    private Dictionary<int, int> LevelCaps => field ??= ById("Unit/m_unit_rarity", row => row.Int("max_level"));

    public int MostStamina(int rank) => StaminaByRank[rank - 1];

    public int LevelCapOf(int masterUnitId) => LevelCaps[UnitRarities[masterUnitId]];

    private Dictionary<int, T> ById<T>(string table, Func<TableReader, T> read) =>
        Rows(table, row => (row.Int("id"), read(row))).ToDictionary();

    private ILookup<int, T> Grouped<T>(string table, string column, Func<TableReader, T> read) =>
        Rows(table, row => (Key: row.Int(column), Value: read(row))).ToLookup(row => row.Key, row => row.Value);

    private List<T> Rows<T>(string name, Func<TableReader, T> read)
    {
        var table = Packed.Single(each => each.FileName == $"{ResourcePaths.MasterBundle}/{name}");
        using var row = new TableReader(Encoding.UTF8.GetString(Scrambler.Unscramble(table.Content, table.FileName)));
        var records = new List<T>();
        while (row.Read())
        {
            records.Add(read(row));
        }

        return records;
    }
}
