namespace Yorunami.Client;

/// <summary>Which quests the player has cleared and may start. Ids rise along the story.</summary>
public static class QuestProgress
{
    public static IEnumerable<MChapterQuest> All(bool isHard) =>
        isHard ? MasterDataManage.All<MQuestHard>() : MasterDataManage.All<MQuest>();

    public static MChapterQuest? After(MChapterQuest quest) =>
        All(quest is MQuestHard).FirstOrDefault(next => next.id == quest.nextQuestId);

    public static bool IsCleared(MChapterQuest quest) => quest.id <= Furthest(quest);

    /// <summary>The id of the last quest cleared on that quest's way: the story, or the hard quests of its chapter.</summary>
    public static int? Furthest(MChapterQuest quest)
    {
        var progress = DataManage.GetInstance().npcBattleProcess;
        var furthest = quest is MQuestHard
            ? progress?.hardPocessItems.GetValueOrDefault(quest.mChapterId)
            : progress?.normalProcess;
        return furthest?.mQuestId;
    }

    /// <summary>Of a weekday's stage, whose grades are cleared in the order of their ids.</summary>
    public static bool IsCleared(DungeonQuest quest) => quest.id <= DataManage.GetInstance().dungeonNormalProcess
        ?.normalProcessList.Find(item => item.mDungeonId == quest.m_dungeon_id)?.mDungeonQuestId;

    /// <summary>
    /// The language key of what keeps the quest closed; none when it is open. A chapter's hard quests open with its last normal
    /// one, once those of the chapter before were begun.
    /// </summary>
    public static string? Obstacle(MChapterQuest quest)
    {
        if (quest is not MQuestHard { questIndex: 1 })
            return AreCleared(quest is MQuestHard, before => before.nextQuestId == quest.id) ? null : "questsLocked";
        var isDone = AreCleared(isHard: false, normal => normal.mChapterId == quest.mChapterId);
        var wasBegun = AreCleared(isHard: true, hard => hard.mChapterId == quest.mChapterId - 1 && hard.questIndex == 1);
        return (isDone, wasBegun) switch
        {
            (true, true) => null,
            (true, false) => "questsHardInOrder",
            (false, true) => "questsHardLocked",
            (false, false) => "questsHardFarOff",
        };
    }

    private static bool AreCleared(bool isHard, Func<MChapterQuest, bool> which) => All(isHard).Where(which).All(IsCleared);
}
