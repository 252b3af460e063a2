/*
 * Builds one tab for each chapter of the story type, and below them the quests of the chosen
 * chapter in the difficulty that hardTab selects. Opening, choosing a tab and switching the
 * difficulty all end in ListQuests, which reads the chapter field, so Choose must have run first.
 * Pressing a row's button leads to Prepare, which hands the quest to MyPageManager before the
 * standby screen opens.
 */
namespace Yorunami.Client;

/// <summary>The story's chapters and their quests, from which a battle is started.</summary>
public sealed class QuestChooser : GameView
{
    public const string TemplatePath = "Game/MyPage/UIPrefab/QuestChooser";

    private const int StoryChapter = 1, RowsInView = 5;

    [Wired] public Template chapterTemplate = null!, questTemplate = null!;
    [Wired] public SceneObject chapters = null!, quests = null!;
    [Wired] public Text chapterName = null!, chapterStory = null!;
    [Wired] public Counter stamina = null!;
    [Wired] public Toggle hardTab = null!;
    [Wired] public ScrollArea list = null!;

    private readonly List<ChapterTab> tabs = [];
    private MChapter chapter = null!;

    public override void Open()
    {
        base.Open();
        // The view can be opened again, so the tabs of the last time go first. Otherwise each
        // chapter would appear twice.
        tabs.ForEach(tab => tab.Owner.Destroy());
        tabs.Clear();
        foreach (var each in MasterDataManage.All<MChapter>().Where(each => each.type == StoryChapter))
        {
            tabs.Add(chapterTemplate.Copy(chapters).Get<ChapterTab>()!);
            tabs[^1].Show(each, Choose);
        }

        // Starts with the last chapter in the list whose tab can be pressed.
        Choose(tabs.FindLast(tab => tab.Interactable)!.Chapter);
    }

    public void SwitchDifficulty()
    {
        UiSound.Select();
        ListQuests();
    }

    protected override void OnAwake()
    {
        isHideParentPanel = true;
        base.OnAwake();
    }

    protected override void OnUpdate() => stamina.Show(DataManage.Player.missionEn, DataManage.Player.StaminaCap);

    protected override void OnBackKey() => Close();

    private static void Prepare(MChapterQuest quest)
    {
        var page = MyPageManager.GetInstance();
        // The type of the row decides the difficulty. Both selections are set together, so that a
        // quest chosen earlier in the other difficulty becomes null.
        page.questType = quest is MQuestHard ? QuestType.HardNPC : QuestType.NormalNPC;
        (page.selectQuest, page.selectHardQuest) = (quest as MQuest, quest as MQuestHard);
        page.nowQuestIsNew = !QuestProgress.IsCleared(quest);
        UiSound.Tap();
        StandbyUI.OpenForChosenQuest();
    }

    private void Choose(MChapter chosen)
    {
        chapter = chosen;
        (chapterName.Value, chapterStory.Value) = (chosen.name, chosen.description);
        tabs.ForEach(tab => tab.chosen.SetActive(tab.Chapter == chosen));
        ListQuests();
    }

    private void ListQuests()
    {
        foreach (var row in quests.Children) row.Destroy();
        var listed = QuestProgress.All(hardTab.IsOn).Where(quest => quest.mChapterId == chapter.id).ToList();
        listed.ForEach(quest => questTemplate.Copy(quests).Get<QuestRow>()!.Show(quest, () => Prepare(quest)));

        // The first quest that is still to be cleared comes into the middle.
        var rowsAbove = listed.Count(QuestProgress.IsCleared) - RowsInView / 2;
        // The scroll position is a share of the content's height, so the new rows must be laid out
        // first.
        quests.LayoutNow();
        // 1 is the top and 0 the bottom. With 12 quests and 7 cleared, rowsAbove is 7 - 2 = 5, and
        // the position is 1 - 5 / 7, about 0.29. Short lists divide by 1 instead of 0 or less.
        list.ScrollTo(Axis.Vertical, 1 - Math.Clamp((float)rowsAbove / Math.Max(listed.Count - RowsInView, 1), 0, 1));
    }
}
