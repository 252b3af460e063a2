using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>How far the player has come in the story.</summary>
public sealed class NpcBattleProcess
{
    /// <summary>The progress in the normal quests, or null before the first one is cleared.</summary>
    public NpcBattleProcessItem? normalProcess { get; set; }

    /// <summary>The progress in the hard quests, by chapter id.</summary>
    public Dictionary<int, NpcBattleProcessItem> hardPocessItems { get; } = [];

    /// <summary>
    /// Reads the server's list, and puts this record into the player's data. If an entry is damaged, the player's data keeps the
    /// earlier record.
    /// </summary>
    public void ReadData(JsonArray list)
    {
        var store = DataManage.GetInstance();
        foreach (var entry in list)
        {
            var item = new NpcBattleProcessItem(ReplyReading.RequiredObject(entry));
            switch (item.type)
            {
                case NpcBattleProcessItem.Hard:
                    hardPocessItems[item.chapterId] = item;
                    break;
                case NpcBattleProcessItem.Normal:
                    normalProcess = item;
                    var canSpeedUp = item.mQuestId >= store.systemInfoData?.speedBattleOpenQuestid;
                    if (canSpeedUp) store.playerData?.isOpenAutomaticBattle = true;
                    break;
            }
        }

        store.npcBattleProcess = this;
    }
}
