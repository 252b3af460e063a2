namespace Yorunami.Client;

/// <summary>
/// Tells which quests the player has cleared, and which may be started. The ids of quests rise along the story.
/// </summary>
public static class QuestProgress
{
    public static IEnumerable<MChapterQuest> All(bool isHard) =>
        isHard ? MasterDataManage.All<MQuestHard>() : MasterDataManage.All<MQuest>();

    /// <summary>The quest after this one, or null for the last.</summary>
    public static MChapterQuest? After(MChapterQuest quest) =>
        All(quest is MQuestHard).FirstOrDefault(next => next.id == quest.nextQuestId);

    public static bool IsCleared(MChapterQuest quest) => quest.id <= Furthest(quest);

    /// <summary>
    /// The id of the last quest that the player has cleared: in the whole story for a normal quest, and among the hard quests
    /// of the same chapter for a hard one. It is null if there is none.
    /// </summary>
    public static int? Furthest(MChapterQuest quest)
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
    /// The language key of the reason why a quest is closed, or null if it is open. A chapter's hard quests open with its last
    /// normal quest, if the player has begun the hard quests of the chapter before.
    /// </summary>
    public static string? Obstacle(MChapterQuest quest)
    {
        var isFirstHard = quest is MQuestHard { questIndex: 1 };
        if (!isFirstHard)
        {
            var isNext = AreCleared(quest is MQuestHard, before => before.nextQuestId == quest.id);
            return isNext ? null : "questsLocked";
        }

        var isDone = AreCleared(isHard: false, normal => normal.mChapterId == quest.mChapterId);

        // The ids of the chapters are consecutive. Before the first one there is no quest, which counts as cleared.
        var wasBegun = AreCleared(isHard: true, hard => hard.mChapterId == quest.mChapterId - 1 && hard.questIndex == 1);
        return (isDone, wasBegun) switch
        {
            (true, true) => null,
            (true, false) => "questsHardInOrder",
            (false, true) => "questsHardLocked",
            (false, false) => "questsHardFarOff",
        };
    }

    // Whether the player has cleared all quests of which something is true. If it is true of none, as before the first quest,
    // this returns true.
    private static bool AreCleared(bool isHard, Func<MChapterQuest, bool> which) => All(isHard).Where(which).All(IsCleared);
}
