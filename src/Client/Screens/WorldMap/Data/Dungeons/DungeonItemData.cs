using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A dungeon on the special map, with its quests.</summary>
public sealed class DungeonItemData
{
    public int id { get; set; }
    public int m_dungeon_entrance_id { get; set; }
    public string name { get; set; } = "";
    public string description { get; set; } = "";
    public string image_resource_name { get; set; } = "";
    public string image_background { get; set; } = "";

    /// <summary>
    /// The day of the week on which the dungeon is open, from 1 for Monday to 6 for Saturday. 0 stands for every day. The
    /// server also sends 0 for Sunday, and the client takes that for every day.
    /// </summary>
    public int daily_dungeon_open_day { get; set; }

    /// <summary>Unix time in milliseconds.</summary>
    public long event_start_time { get; set; }

    /// <summary>Unix time in milliseconds. It is 0 if the dungeon has no end.</summary>
    public long event_end_time { get; set; }

    /// <summary>How often each quest may be cleared. If this is 0 or less, there is no limit.</summary>
    public int limit_clear { get; set; }

    public List<DungeonQuest> dungeonQuest { get; set; } = [];

    /// <summary>Some of the things that the dungeon's treasure boxes hold.</summary>
    public List<ItemInfo> finds { get; private set; } = [];

    public DungeonType dungeonType => (DungeonType)m_dungeon_entrance_id;

    public void Decode(JsonObject data)
    {
        // Only values with a default may be missing.
        id = data.Int("id");
        m_dungeon_entrance_id = data.Int("m_dungeon_entrance_id");
        name = data.Text("name", "");
        description = data.Text("description");
        image_resource_name = data.Text("image_resource_name");
        image_background = data.Text("image_background");
        daily_dungeon_open_day = data.Int("daily_dungeon_open_day", 0);
        event_start_time = data.Long("event_start_time", 0);
        event_end_time = data.Long("event_end_time", 0);
        limit_clear = data.Int("limit_clear", 0);
        finds =
        [
            .. from find in (data.Array("finds") ?? []).OfType<JsonObject>()
               select new ItemInfo { type = find.Int("mResourceTypeId"), id = find.Int("mId"), count = find.Int("amount") },
        ];
        dungeonQuest = dungeonType == DungeonType.DungeonEvent ? EventQuests(data.Array("quests")) : MasterQuests();

        // The server lists the festival coins in the order of the quests. For dungeons without coins it sends no list.
        foreach (var (quest, coins) in dungeonQuest.Zip(data.Array("clear_coins") ?? [])) quest.clear_coins = (int)coins!;
    }

    private List<DungeonQuest> EventQuests(JsonArray? texts)
    {
        if (texts is null) Log.Warning($"<color=#ffffccff>地下城{id}入口有误:</color>:{m_dungeon_entrance_id}");
        return texts?.FromTexts<DungeonQuest>((quest, text) => quest.DecodeByString(text)) ?? [];
    }

    private List<DungeonQuest> MasterQuests()
    {
        var quests = new List<DungeonQuest>();
        var rows = MasterDataManage.All<MDungeonQuest>().Where(row => row.m_dungeon_id == id);
        foreach (var row in rows.OrderBy(row => row.quest_index))
        {
            var quest = new DungeonQuest();
            quest.DecodeByCSV(row);
            quests.Add(quest);
        }

        return quests;
    }
}
