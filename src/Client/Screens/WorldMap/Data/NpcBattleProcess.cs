using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>How far the player has come in the story.</summary>
public sealed class NpcBattleProcess
{
    public NpcBattleProcessItem? normalProcess { get; set; }

    /// <summary>The progress in the hard quests, by chapter id.</summary>
    public Dictionary<int, NpcBattleProcessItem> hardPocessItems { get; } = [];

    /// <summary>Fills the record and puts it in the store. One bad item leaves the store's progress as it was.</summary>
    public void ReadData(JsonArray list)
    {
        var store = DataManage.GetInstance();
        foreach (var item in list.Select(entry => new NpcBattleProcessItem(ReplyReading.RequiredObject(entry))))
        {
            if (item.type == NpcBattleProcessItem.Hard) hardPocessItems[item.chapterId] = item;
            if (item.type != NpcBattleProcessItem.Normal) continue;
            normalProcess = item;
            if (item.mQuestId >= store.systemInfoData?.speedBattleOpenQuestid)
                store.playerData?.isOpenAutomaticBattle = true;
        }

        store.npcBattleProcess = this;
    }
}
