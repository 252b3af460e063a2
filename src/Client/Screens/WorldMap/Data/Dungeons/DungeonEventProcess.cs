using System.Text.Json.Nodes;

namespace Yorunami.Client;

public sealed class DungeonEventProcess
{
    public List<EventProcessItem> eventProcessList { get; private set; } = [];

    /// <summary>
    /// Reads the server's list, and puts this record into the player's data. If an entry is damaged, the earlier one is kept.
    /// </summary>
    public void Decode(JsonArray list)
    {
        var store = DataManage.GetInstance();
        var known = store.dungeonEventProcess?.eventProcessList ?? [];
        eventProcessList = list.FromObjects<EventProcessItem>(
            (item, json) => item.Decode(json), "mDungeonEventQuestId", held: new(known, item => item.mDungeonEventQuestId));
        store.dungeonEventProcess = this;
    }

    public List<EventProcessItem> GetProcessList(int dungeonId) => eventProcessList.FindAll(item => item.mDungeonId == dungeonId);
}
