using System.Text.Json.Nodes;

namespace Yorunami.Client;

public sealed class DungeonNormalProcess
{
    public List<NormalProcessItem> normalProcessList { get; private set; } = [];

    /// <summary>
    /// Reads the server's list, and puts this record into the player's data. If an entry is damaged, the earlier one is kept.
    /// </summary>
    public void Decode(JsonArray list)
    {
        var store = DataManage.GetInstance();
        var known = store.dungeonNormalProcess?.normalProcessList ?? [];
        normalProcessList = list.FromObjects<NormalProcessItem>(
            (item, json) => item.Decode(json), "mDungeonId", held: new(known, item => item.mDungeonId));
        store.dungeonNormalProcess = this;
    }
}
