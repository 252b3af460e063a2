using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// The dungeons of the special map. There is a list for each kind, named after the side of the map where its entrance is.
/// </summary>
public sealed class SpecialMapDungeonsData
{
    public List<DungeonItemData> leftList { get; private set; } = [];
    public List<DungeonItemData> topList { get; private set; } = [];
    public List<DungeonItemData> bottomList { get; private set; } = [];

    /// <summary>Always empty, since no kind of dungeon has its entrance on the right yet.</summary>
    public List<DungeonItemData> rightList { get; private set; } = [];

    public List<DungeonItemData> ListOf(DungeonType kind) => kind switch
    {
        DungeonType.DungeonNormal => leftList,
        DungeonType.DungeonChallenge => topList,
        DungeonType.DungeonEvent => bottomList,
        _ => rightList,
    };

    public void Decode(JsonObject data)
    {
        var dungeons =
            data.Array("dungeons")?.FromObjects<DungeonItemData>((dungeon, json) => dungeon.Decode(json), "id") ?? [];
        leftList = dungeons.FindAll(dungeon => dungeon.dungeonType == DungeonType.DungeonNormal);
        topList = dungeons.FindAll(dungeon => dungeon.dungeonType == DungeonType.DungeonChallenge);
        bottomList = dungeons.FindAll(dungeon => dungeon.dungeonType == DungeonType.DungeonEvent);
    }
}
