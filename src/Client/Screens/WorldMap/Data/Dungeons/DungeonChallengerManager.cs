using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The player's progress in the challenge dungeons.</summary>
public sealed class DungeonChallengerManager
{
    public List<DungeonChallengeProcess> dataList { get; private set; } = [];

    /// <summary>
    /// Reads the server's list, and puts this record into the player's data. If an entry is damaged, the earlier one is kept.
    /// </summary>
    public void Decode(JsonArray list)
    {
        var store = DataManage.GetInstance();
        var known = store.dungeonChallengeProcess?.dataList ?? [];
        dataList = list.FromObjects<DungeonChallengeProcess>(
            (item, json) => item.Decode(json), "mDungeonId", held: new(known, item => item.mDungeonId));
        store.dungeonChallengeProcess = this;
    }

    public DungeonChallengeProcess? GetChallengeProcess(int dungeonId) => dataList.Find(item => item.mDungeonId == dungeonId);
}
