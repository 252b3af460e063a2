namespace Yorunami.Client;

/// <summary>How much of the story the player may read again.</summary>
public static class StoryProgress
{
    private static NpcBattleProcessItem? Normal => DataManage.GetInstance().npcBattleProcess?.normalProcess;

    public static IEnumerable<MChapter> Chapters =>
        MasterDataManage.All<MChapter>().Where(chapter => Normal?.chapterId >= chapter.id || ChapterMarks.IsSeen(chapter.id));

    public static bool IsHardOpen(int chapterId) => Hard(chapterId) is not null;

    public static bool HasPrologue(MChapter chapter) => chapter.novra != "" && ChapterMarks.IsSeen(chapter.id);

    /// <summary>The quests of a chapter that have been reached and tell something.</summary>
    public static IEnumerable<MChapterQuest> Quests(int chapterId, bool isHard) =>
        from quest in QuestProgress.All(isHard)
        let reached = isHard ? Hard(chapterId) : Normal
        where quest.mChapterId == chapterId && quest.battleNovra.IsExNovra && reached is not null
        where reached.chapterId > chapterId || (reached.chapterId == chapterId && reached.questIndex >= quest.questIndex)
        orderby quest.id
        select quest;

    /// <summary>A quest's scenes in the order in which they happen.</summary>
    public static IEnumerable<string> LabelsOf(NPCBattleNovra story) => new[]
    {
        story.novraPreBattle, story.novraFirstStartTop, story.novraFirstStartBottom,
        story.novraLastEndTop, story.novraLastEndBottom, story.novraWin,
    }.Where(label => !string.IsNullOrWhiteSpace(label));

    /// <summary>The player has come as far as the quest in which that person is met.</summary>
    public static bool isCompleted(MNpcRole role) => role.chapterId >= 1 && (role.isHard
        ? Hard(role.chapterId)?.questIndex >= role.index
        : Normal is { } reached && (reached.chapterId, reached.questIndex).CompareTo((role.chapterId, role.index)) >= 0);

    public static bool isChapterClicked(MNpcRole role) => role.prologue_chapter_id >= 1
        && ChapterMarks.IsSeen(role.prologue_chapter_id);

    private static NpcBattleProcessItem? Hard(int chapterId) =>
        DataManage.GetInstance().npcBattleProcess?.hardPocessItems.GetValueOrDefault(chapterId);
}
