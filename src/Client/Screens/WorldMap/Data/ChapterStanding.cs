namespace Yorunami.Client;

/// <summary>How far the player has come in one chapter of the story, and what its lists therefore offer.</summary>
/// <param name="preChapterData">The row before it in the chapter table.</param>
public sealed class ChapterStanding(MChapter chapter, MChapter? preChapterData)
{
    public const int StoryChapter = 1, SpecialEntry = 2, ArenaEntry = 3;

    public MChapter Chapter => chapter;
    public List<MChapterQuest> Quests { get; } = QuestsOf(chapter, isHard: false);
    public List<MChapterQuest> HardQuests { get; } = QuestsOf(chapter, isHard: true);

    /// <summary>The quest with which the story goes on, if it is one of this chapter's.</summary>
    public MChapterQuest? NextQuest => Normal is null
        ? chapter.chapterIndex == 1 ? Quests.FirstOrDefault() : null
        : Quests.Find(quest => quest.id == Normal.mQuest?.nextQuestId);

    public ChapterStatusType State => this switch
    {
        { IsBegun: false } => NextQuest is null ? ChapterStatusType.LOCK : ChapterStatusType.NEW,
        _ when IsClearHard => ChapterStatusType.CLEAR,
        { IsCurrent: true } when Normal!.mQuest!.nextQuestId == 0 => ChapterStatusType.NORMAL,
        _ => isOpenHard ? ChapterStatusType.HARD : ChapterStatusType.CLEAR,
    };

    /// <summary>It opens with the chapter's last quest, once the hard quests of the chapter before were begun.</summary>
    public bool isOpenHard =>
        Hard is not null || (IsFinished && (preChapterData is null || HardOf(preChapterData)?.mQuestHard?.nextQuestId > 0));

    public bool HasHardJustOpened => isOpenHard && Hard is null;

    private static NpcBattleProcess? Progress => DataManage.GetInstance().npcBattleProcess;
    private static NpcBattleProcessItem? Normal => Progress?.normalProcess;

    private NpcBattleProcessItem? Hard => HardOf(chapter);
    private bool IsBegun => Normal?.unlockChapterList.Contains(chapter.id) == true;
    private bool IsCurrent => Normal?.mQuest?.mChapterId == chapter.id;
    private bool IsFinished =>
        IsCurrent ? Normal!.mQuest!.questIndex == Quests[^1].questIndex : IsBegun && Normal!.mQuest is not null;
    private bool IsClearHard => Hard?.questIndex >= HardQuests.LastOrDefault()?.questIndex;

    /// <summary>One for each row of the chapter table, in the order of the story.</summary>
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

    private static NpcBattleProcessItem? HardOf(MChapter chapter) => Progress?.hardPocessItems.GetValueOrDefault(chapter.id);

    private static List<MChapterQuest> QuestsOf(MChapter chapter, bool isHard) =>
        [.. QuestProgress.All(isHard).Where(quest => quest.mChapterId == chapter.id).OrderBy(quest => quest.questIndex)];

    private int FurthestIndex(bool isHard) =>
        isHard ? Hard?.mQuestHard?.questIndex ?? 0
        : !IsBegun ? 0
        : IsCurrent ? Normal!.mQuest!.questIndex
        : int.MaxValue;
}
