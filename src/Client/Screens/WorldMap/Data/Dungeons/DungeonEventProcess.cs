using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The player's progress in the event dungeons.</summary>
public sealed class DungeonEventProcess
{
    public List<EventProcessItem> eventProcessList { get; private set; } = [];

    /// <summary>Fills the record and puts it in the store.</summary>
    public void Decode(JsonArray list)
    {
        var store = DataManage.GetInstance();
        eventProcessList = list.FromObjects<EventProcessItem>(
            (item, json) => item.Decode(json),
            "mDungeonEventQuestId",
            new(store.dungeonEventProcess?.eventProcessList ?? [], item => item.mDungeonEventQuestId));
        store.dungeonEventProcess = this;
    }

    public List<EventProcessItem> GetProcessList(int dungeonId) => eventProcessList.FindAll(item => item.mDungeonId == dungeonId);
}
