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

    /// <summary>The dungeons of the television on the right. It is a spare one, so the list is always empty.</summary>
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
        var entrances =
            data.Array("dungeons")?.FromObjects<DungeonItemData>((entrance, json) => entrance.Decode(json), "id") ?? [];
        leftList = entrances.FindAll(entrance => entrance.dungeonType == DungeonType.DungeonNormal);
        topList = entrances.FindAll(entrance => entrance.dungeonType == DungeonType.DungeonChallenge);
        bottomList = entrances.FindAll(entrance => entrance.dungeonType == DungeonType.DungeonEvent);
    }
}
