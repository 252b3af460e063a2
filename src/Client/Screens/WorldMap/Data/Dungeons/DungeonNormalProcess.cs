using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The player's progress in the normal dungeons.</summary>
public sealed class DungeonNormalProcess
{
    public List<NormalProcessItem> normalProcessList { get; private set; } = [];

    /// <summary>Fills the record and puts it in the store.</summary>
    public void Decode(JsonArray list)
    {
        var store = DataManage.GetInstance();
        normalProcessList = list.FromObjects<NormalProcessItem>(
            (item, json) => item.Decode(json),
            "mDungeonId",
            new(store.dungeonNormalProcess?.normalProcessList ?? [], item => item.mDungeonId));
        store.dungeonNormalProcess = this;
    }
}
