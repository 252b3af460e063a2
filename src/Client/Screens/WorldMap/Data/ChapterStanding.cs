namespace Yorunami.Client;

/// <summary>How far the player has come in a chapter of the story, and which of its quests are therefore offered.</summary>
/// <param name="preChapterData">The chapter before this one, or null for the first.</param>
public sealed class ChapterStanding(MChapter chapter, MChapter? preChapterData)
{
    /// <summary>The types of rows in the chapter table.</summary>
    public const int StoryChapter = 1, SpecialEntry = 2, ArenaEntry = 3;

    public MChapter Chapter => chapter;
    public List<MChapterQuest> Quests { get; } = QuestsOf(chapter, isHard: false);
    public List<MChapterQuest> HardQuests { get; } = QuestsOf(chapter, isHard: true);

    /// <summary>The quest with which the story goes on, or null if the story doesn't go on in this chapter.</summary>
    public MChapterQuest? NextQuest
    {
        get
        {
            if (LastClearedNormal is not null) return Quests.Find(quest => quest.id == LastClearedNormal.mQuest?.nextQuestId);

            return chapter.chapterIndex == 1 ? Quests.FirstOrDefault() : null;
        }
    }

    /// <summary>
    /// How far the player has come in the chapter. Two of the old names mislead. NORMAL is the last chapter when the whole
    /// story has been cleared. CLEAR is a chapter whose hard quests are all cleared, but also a chapter that was begun and whose
    /// hard quests are still closed.
    /// </summary>
    public ChapterStatusType State
    {
        get
        {
            if (!IsBegun) return NextQuest is null ? ChapterStatusType.LOCK : ChapterStatusType.NEW;
            if (IsClearHard) return ChapterStatusType.CLEAR;

            var hasClearedStory = IsCurrent && LastClearedNormal!.mQuest!.nextQuestId == 0;
            if (hasClearedStory) return ChapterStatusType.NORMAL;
            return isOpenHard ? ChapterStatusType.HARD : ChapterStatusType.CLEAR;
        }
    }

    /// <summary>
    /// Whether the hard quests are open. For this the player must have cleared all normal quests of this chapter, and a hard
    /// quest of the chapter before.
    /// </summary>
    public bool isOpenHard
    {
        get
        {
            if (LastClearedHard is not null) return true;
            if (!AreNormalQuestsCleared) return false;
            if (preChapterData is null) return true;

            // Every hard quest leads to another one, except the last of the story.
            return LastClearedHardOf(preChapterData)?.mQuestHard?.nextQuestId > 0;
        }
    }

    public bool HasHardJustOpened => isOpenHard && LastClearedHard is null;

    private static NpcBattleProcess? Progress => DataManage.GetInstance().npcBattleProcess;

    private static NpcBattleProcessItem? LastClearedNormal => Progress?.normalProcess;

    private NpcBattleProcessItem? LastClearedHard => LastClearedHardOf(chapter);
    private bool IsBegun => LastClearedNormal?.unlockChapterList.Contains(chapter.id) == true;
    private bool IsCurrent => LastClearedNormal?.mQuest?.mChapterId == chapter.id;

    private bool AreNormalQuestsCleared
    {
        get
        {
            if (IsCurrent) return LastClearedNormal!.mQuest!.questIndex == Quests[^1].questIndex;

            // The last cleared quest is in another chapter. So if this chapter was begun, it is finished. But if the tables
            // lack the last cleared quest, nobody knows where the player is, and no chapter counts as finished.
            return IsBegun && LastClearedNormal!.mQuest is not null;
        }
    }

    private bool IsClearHard => LastClearedHard?.questIndex >= HardQuests.LastOrDefault()?.questIndex;

    /// <summary>All rows of the chapter table in their order, also the entrances to the special map and the arena.</summary>
    public static List<ChapterStanding> OfAll()
    {
        var rows = MasterDataManage.All<MChapter>().OrderBy(row => row.id).ToList();
        return [.. rows.Select((row, place) => new ChapterStanding(row, rows.ElementAtOrDefault(place - 1)))];
    }

    public QuestSelectItemStatus StatusOf(MChapterQuest quest) => (quest.questIndex - FurthestIndex(quest is MQuestHard)) switch
    {
        <= 0 => QuestSelectItemStatus.ISCLEAR,
        1 => QuestSelectItemStatus.ISNEW,
        _ => QuestSelectItemStatus.ISLOCK,
    };

    private static NpcBattleProcessItem? LastClearedHardOf(MChapter chapter) =>
        Progress?.hardPocessItems.GetValueOrDefault(chapter.id);

    private static List<MChapterQuest> QuestsOf(MChapter chapter, bool isHard) =>
        [.. QuestProgress.All(isHard).Where(quest => quest.mChapterId == chapter.id).OrderBy(quest => quest.questIndex)];

    // The index of the last quest that the player has cleared in this chapter, or 0 if there is none. If the story has gone on to
    // another chapter, all normal quests here are cleared, and this is the largest number.
    private int FurthestIndex(bool isHard)
    {
        if (isHard) return LastClearedHard?.mQuestHard?.questIndex ?? 0;
        if (!IsBegun) return 0;
        return IsCurrent ? LastClearedNormal!.mQuest!.questIndex : int.MaxValue;
    }
}
