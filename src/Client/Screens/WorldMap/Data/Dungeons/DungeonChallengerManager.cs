using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The player's progress in the challenge dungeons.</summary>
public sealed class DungeonChallengerManager
{
    public List<DungeonChallengeProcess> dataList { get; private set; } = [];

    /// <summary>Fills the record and puts it in the store.</summary>
    public void Decode(JsonArray list)
    {
        var store = DataManage.GetInstance();
        dataList = list.FromObjects<DungeonChallengeProcess>(
            (item, json) => item.Decode(json),
            "mDungeonId",
            new(store.dungeonChallengeProcess?.dataList ?? [], item => item.mDungeonId));
        store.dungeonChallengeProcess = this;
    }

    public DungeonChallengeProcess? GetChallengeProcess(int dungeonId) => dataList.Find(item => item.mDungeonId == dungeonId);
}
