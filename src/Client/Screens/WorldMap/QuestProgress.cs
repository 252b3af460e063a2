namespace Yorunami.Client;

/// <summary>Which quests of the story the player has cleared and may start. Ids rise along the story.</summary>
public static class QuestProgress
{
    public static IEnumerable<MChapterQuest> All(bool isHard) =>
        isHard ? MasterDataManage.All<MQuestHard>() : MasterDataManage.All<MQuest>();

    public static MChapterQuest? After(MChapterQuest quest) =>
        All(quest is MQuestHard).FirstOrDefault(next => next.id == quest.nextQuestId);

    public static bool IsCleared(MChapterQuest quest)
    {
        var progress = DataManage.GetInstance().npcBattleProcess;
        var furthest = quest is MQuestHard
            ? progress?.hardPocessItems.GetValueOrDefault(quest.mChapterId)
            : progress?.normalProcess;
        return quest.id <= furthest?.mQuestId;
    }

    /// <summary>A chapter's hard quests open with its last normal one, once those of the chapter before were begun.</summary>
    public static bool IsOpen(MChapterQuest quest) => quest is MQuestHard { questIndex: 1 }
        ? All(isHard: false).Where(normal => normal.mChapterId == quest.mChapterId).All(IsCleared)
            && All(isHard: true).Where(hard => hard.mChapterId == quest.mChapterId - 1 && hard.questIndex == 1).All(IsCleared)
        : All(quest is MQuestHard).Where(before => before.nextQuestId == quest.id).All(IsCleared);
}
