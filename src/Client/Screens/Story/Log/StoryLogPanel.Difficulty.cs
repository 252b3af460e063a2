/*
 * Decides whether the chosen chapter lists its normal or its hard quests. The set of chapter ids
 * holds the choice. The current difficulty is derived from it and from curChapterId, and both the
 * section list and the icon follow it. A new choice changes the set first and then calls
 * RefreshItemList, which brings both up to date.
 */
namespace Yorunami.Client;

// The menu in which the player chooses between normal and hard quests. The choice is kept for each chapter.
public sealed partial class StoryLogPanel
{
    [Wired] public GameImage menuIcon = null!;
    [Wired] public Button menuSelectBtn = null!, menuListBgBtn = null!, normalItemBtn = null!, hardItemBtn = null!;
    [Wired] public SceneObject normarlMarkIcon = null!, hardMarkIcon = null!, hardMarkLockImage = null!;

    // The ids of the chapters for which the hard quests are chosen.
    private readonly HashSet<int> isSelectHard = [];

    public enum QuestDifficult
    {
        Normal,
        Hard,
    }

    /// <summary>
    /// A chapter outside the set counts as normal. With only chapter 2 in the set, going from 2 to
    /// 1 turns this from Hard to Normal, and going back restores Hard.
    /// </summary>
    public QuestDifficult currentQuestDifficult =>
        isSelectHard.Contains(curChapterId) ? QuestDifficult.Hard : QuestDifficult.Normal;

    public bool isOpenHard => StoryProgress.IsHardOpen(curChapterId);

    public void CloseList()
    {
        menuListBgBtn.Owner.SetActive(false);
        UiSound.Select();
    }

    protected override void OnCreated()
    {
        menuSelectBtn.Clicked.Add(OpenMenu);
        menuListBgBtn.Clicked.Add(CloseList);
        normalItemBtn.Clicked.Add(() => Choose(QuestDifficult.Normal));
        hardItemBtn.Clicked.Add(() => Choose(QuestDifficult.Hard));
    }

    private void OpenMenu()
    {
        // The marks are set at each opening, since the chapter may have changed since the last
        // one.
        normarlMarkIcon.SetActive(currentQuestDifficult == QuestDifficult.Normal);
        hardMarkIcon.SetActive(currentQuestDifficult == QuestDifficult.Hard);
        hardMarkLockImage.SetActive(!isOpenHard);
        menuListBgBtn.Owner.SetActive(true);
        UiSound.Tap();
    }

    private void Choose(QuestDifficult difficulty)
    {
        if (difficulty == currentQuestDifficult)
        {
            // Unlike CloseList, this makes no sound.
            menuListBgBtn.Owner.SetActive(false);
            return;
        }

        // A tap on the locked hard item leaves the menu open and makes no sound.
        if (difficulty == QuestDifficult.Hard && !isOpenHard) return;

        if (difficulty == QuestDifficult.Hard) isSelectHard.Add(curChapterId);
        else isSelectHard.Remove(curChapterId);
        CloseList();
        RefreshItemList();
    }

    private void ShowDifficulty()
    {
        var icon = currentQuestDifficult == QuestDifficult.Hard ? "menu_icon_HARD" : "menu_icon_NORMAL";
        menuIcon.ResetSprite(UIIconFactory.QUEST_UI_ATLAS, icon);
        menuIcon.SetNativeSize();
    }
}
