/*
 * Fills a shelf of chapter tapes and a list of sections, and hands the scenes of a tapped section
 * to Replay. Opening builds the tapes and picks the first one. Each change of chapter or
 * difficulty goes through mOnStoryItemClickChapter, which renews the sections, the head and the
 * difficulty icon. These all work from curChapterId, so it must be set before they run. Rows
 * report taps through their Tapped signals.
 */
namespace Yorunami.Client;

/// <summary>The story log's tab for scenes. It shows all chapters, and the sections of the chosen chapter.</summary>
public sealed partial class StoryLogPanel : Component
{
    [Wired] public SceneObject contentChapter = null!, contentSection = null!, viewSection = null!, emptyNote = null!;
    [Wired] public GameImage imageBg = null!, headPicture = null!;
    [Wired] public ScrollArea SectionScrollRect = null!;
    [Wired] public Text textCurChapterNum = null!, textCurChapterName = null!, placeName = null!, emptyReason = null!;

    /// <summary>The sleeping spirits, one for each place on the shelf. They are shown where no chapter stands yet.</summary>
    [Wired] public List<SceneObject> sleepers = [];

    public List<ChapterItem> chapterItemsList { get; } = [];
    public List<SectionItem> sectionItemsList { get; } = [];
    public int curChapterId { get; private set; } = 1;

    /// <summary>
    /// The id of the quest whose scenes were last played again. After a prologue it is the id of the chapter, and at first −1.
    /// </summary>
    public int curSectionId { get; private set; } = -1;

    /// <summary>
    /// Looked up at each use, so that it follows curChapterId.
    /// </summary>
    private MChapter Chapter => MasterDataManage.Require<MChapter>(curChapterId);

    public void open()
    {
        viewSection.SetActive(true);
        BuildChapters();
        // If no chapter has been reached, the old id stays, which is 1 at first. The head is then
        // still filled from that chapter.
        curChapterId = chapterItemsList.FirstOrDefault()?.data.id ?? curChapterId;
        RefreshItemList();
        menuListBgBtn.Owner.SetActive(false);
        imageNovraBg.Owner.SetActive(false);
    }

    public void RefreshItemList() => mOnStoryItemClickChapter(curChapterId);

    private void onStoryItemClickChapter(MChapter chapter)
    {
        mOnStoryItemClickChapter(chapter.id);
        EngineEventManager.Post(EngineEventType.STORY_LOG_ITEM_CHAPTER_CLICK, chapter);
    }

    // Shows a chapter, without reporting a tap.
    private void mOnStoryItemClickChapter(int chapterId)
    {
        curChapterId = chapterId;
        foreach (var row in chapterItemsList)
        {
            row.IsSelected = row.data.id == curChapterId;
            row.btn.Owner.SetActive(row.IsSelected);
        }

        BuildSections();
        ShowHead();
        ShowDifficulty();
    }

    private void onStoryItemClickSection(MDataCache record)
    {
        // A record of another type leaves this empty, and Replay then only hides the backdrop.
        IEnumerable<string> labels = [];
        if (record is MChapter chapter)
        {
            curSectionId = chapter.id;
            labels = [chapter.novra];
        }
        else if (record is MChapterQuest quest)
        {
            curSectionId = quest.id;
            labels = StoryProgress.LabelsOf(quest.battleNovra);
        }

        // Compares the records and not their ids, since the prologue's id is that of a chapter and
        // the other rows have ids of quests.
        foreach (var row in sectionItemsList) row.isSelected = row.Record == record;
        Replay(labels);
        EngineEventManager.Post(EngineEventType.STORY_LOG_ITEM_SECTION_CLICK, record);
    }

    private void BuildChapters()
    {
        Clear(chapterItemsList);
        foreach (var chapter in StoryProgress.ReachedChapters)
        {
            // Must be read before AddRow, which adds the new tape to the list that is counted
            // here.
            var isFirst = chapterItemsList.Count == 0;
            var tape = AddRow(chapterItemsList, PrefabPaths.STORY_ITEM_CHAPTER_PATH, contentChapter);
            tape.setData(chapter, hasLineAbove: isFirst);
            tape.Tapped.Add(onStoryItemClickChapter);
        }

        // With three chapters, the spirits at places 0 to 2 are hidden and those from place 3 on
        // are shown.
        foreach (var (place, sleeper) in sleepers.Index()) sleeper.SetActive(place >= chapterItemsList.Count);
    }

    private void BuildSections()
    {
        Clear(sectionItemsList);
        var isHard = currentQuestDifficult == QuestDifficult.Hard;
        // The prologue is listed with the normal quests only, and stands before them.
        if (!isHard && StoryProgress.CanReplayPrologue(Chapter)) AddSection().setData(Chapter);
        foreach (var quest in StoryProgress.Quests(curChapterId, isHard)) AddSection().setData(quest);
        emptyNote.SetActive(sectionItemsList.Count == 0);
        emptyReason.Value = LanguageManager.Get(isHard ? "storyLogNoHardScenes" : "storyLogGoAndPlay");
        // The new rows are laid out before the scrolling, so that the list goes to the top of its
        // new content.
        SectionScrollRect.Owner.LayoutNow();
        SectionScrollRect.ScrollToTop();
    }

    private void ShowHead()
    {
        textCurChapterNum.Value = ChapterItem.NumberOf(Chapter.chapterIndex);

        // The chapter's name is that of its place. So the description serves as the title.
        placeName.Value = Chapter.name;
        textCurChapterName.Value = Chapter.description;
        imageBg.ResetSprite(UIIconFactory.CHAPTER_ICON_ATLAS, Chapter.backgroundImageName);
        headPicture.ResetSprite(StoryLogControl.StillsAtlas, $"head-{Chapter.id}", hasDefault: false);
    }

    /// <summary>
    /// The caller must call setData on the row next, because a tap passes on its Record, which is
    /// null until then.
    /// </summary>
    private SectionItem AddSection()
    {
        var row = AddRow(sectionItemsList, PrefabPaths.STORY_ITEM_SECTION_PATH, contentSection);
        row.Tapped.Add(onStoryItemClickSection);
        return row;
    }

    private static T AddRow<T>(List<T> rows, string template, SceneObject parent) where T : Component
    {
        var row = ResoucesManage.LoadPrefab<T>(template, parent)!;
        rows.Add(row);
        return row;
    }

    /// <summary>
    /// Destroys the objects too, since emptying the list alone would leave the old rows on the
    /// screen beside the new ones.
    /// </summary>
    private static void Clear<T>(List<T> rows) where T : Component
    {
        rows.ForEach(row => row.Owner.Destroy());
        rows.Clear();
    }
}
