namespace Yorunami.Client;

/// <summary>
/// Tells which quests the player has cleared, and which may be started. The ids of quests rise along the story.
/// </summary>
public static class QuestProgress
{
    public static IEnumerable<MChapterQuest> All(bool isHard) =>
        isHard ? MasterDataManage.All<MQuestHard>() : MasterDataManage.All<MQuest>();

    public static MChapterQuest? After(MChapterQuest quest) =>
        All(quest is MQuestHard).FirstOrDefault(next => next.id == quest.nextQuestId);

    public static bool IsCleared(MChapterQuest quest) => quest.id <= LastClearedId(quest);

    /// <summary>
    /// The id of the last quest that the player has cleared, or null if there is none. For a normal quest this is the last normal
    /// quest of the whole story. For a hard quest it is the last hard quest of the same chapter.
    /// </summary>
    public static int? LastClearedId(MChapterQuest quest)
    {
        var progress = DataManage.GetInstance().npcBattleProcess;
        var furthest = quest is MQuestHard
            ? progress?.hardPocessItems.GetValueOrDefault(quest.mChapterId)
            : progress?.normalProcess;
        return furthest?.mQuestId;
    }

    /// <summary>Whether a quest of a normal dungeon is cleared. Such quests are cleared in the order of their ids.</summary>
    public static bool IsCleared(DungeonQuest quest)
    {
        var dungeons = DataManage.GetInstance().dungeonNormalProcess?.normalProcessList;
        var progress = dungeons?.Find(item => item.mDungeonId == quest.m_dungeon_id);
        return quest.id <= progress?.mDungeonQuestId;
    }

    /// <summary>
    /// The language key of the reason why a quest is closed, or null if it is open. The hard quests of a chapter open when the
    /// player has cleared its normal quests, and the first hard quest of the chapter before.
    /// </summary>
    public static string? Obstacle(MChapterQuest quest)
    {
        var isFirstHard = quest is MQuestHard { questIndex: 1 };
        if (!isFirstHard) return IsQuestBeforeCleared(quest) ? null : "questsLocked";

        var isNormalDone = AreCleared(isHard: false, normal => normal.mChapterId == quest.mChapterId);

        // The ids of the chapters are consecutive. For the first chapter there is no chapter before, so this is true.
        var isHardBegunBefore =
            AreCleared(isHard: true, hard => hard.mChapterId == quest.mChapterId - 1 && hard.questIndex == 1);
        return (isNormalDone, isHardBegunBefore) switch
        {
            (true, true) => null,
            (true, false) => "questsHardInOrder",
            (false, true) => "questsHardLocked",
            (false, false) => "questsHardFarOff",
        };
    }

    // For the first quest of the story there is no quest before, so this is true.
    private static bool IsQuestBeforeCleared(MChapterQuest quest) =>
        AreCleared(quest is MQuestHard, before => before.nextQuestId == quest.id);

    private static bool AreCleared(bool isHard, Func<MChapterQuest, bool> condition) =>
        All(isHard).Where(condition).All(IsCleared);
}
