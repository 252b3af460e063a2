namespace Yorunami.Client;

/// <summary>Tells how far the player has come in the story, and so what can be read again in the story log.</summary>
public static class StoryProgress
{
    private static NpcBattleProcessItem? NormalProgress => DataManage.GetInstance().npcBattleProcess?.normalProcess;

    public static IEnumerable<MChapter> ReachedChapters =>
        from chapter in MasterDataManage.All<MChapter>()
        where NormalProgress?.chapterId >= chapter.id || ChapterMarks.IsSeen(chapter.id)
        select chapter;

    public static bool IsHardOpen(int chapterId) => HardProgress(chapterId) is not null;

    public static bool CanReplayPrologue(MChapter chapter) => chapter.novra != "" && ChapterMarks.IsSeen(chapter.id);

    /// <summary>The quests of a chapter that the player has reached and that have scenes.</summary>
    public static IEnumerable<MChapterQuest> Quests(int chapterId, bool isHard)
    {
        return
            from quest in QuestProgress.All(isHard)
            where quest.mChapterId == chapterId && quest.battleNovra.IsExNovra
            where HasReached(chapterId, quest.questIndex, isHard)
            orderby quest.id
            select quest;
    }

    /// <summary>The labels of a quest's scenes, in the order in which they happen.</summary>
    public static IEnumerable<string> LabelsOf(NPCBattleNovra story) => new[]
    {
        story.novraPreBattle, story.novraFirstStartTop, story.novraFirstStartBottom,
        story.novraLastEndTop, story.novraLastEndBottom, story.novraWin,
    }.Where(label => !string.IsNullOrWhiteSpace(label));

    /// <summary>Whether the player has reached the quest in which a person appears.</summary>
    public static bool isCompleted(MNpcRole role) =>
        role.chapterId >= 1 && HasReached(role.chapterId, role.index, role.isHard);

    /// <summary>Whether the player has seen the opening of the chapter in which a person appears first.</summary>
    public static bool isChapterClicked(MNpcRole role) => role.prologue_chapter_id >= 1
        && ChapterMarks.IsSeen(role.prologue_chapter_id);

    private static bool HasReached(int chapterId, int questIndex, bool isHard)
    {
        var last = isHard ? HardProgress(chapterId) : NormalProgress;
        if (last is null) return false;
        return last.chapterId > chapterId || (last.chapterId == chapterId && last.questIndex >= questIndex);
    }

    private static NpcBattleProcessItem? HardProgress(int chapterId) =>
        DataManage.GetInstance().npcBattleProcess?.hardPocessItems.GetValueOrDefault(chapterId);
}
