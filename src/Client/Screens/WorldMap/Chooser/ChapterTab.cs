/*
 * Fills a button with one chapter and locks it unless a quest of that chapter is open.
 */
namespace Yorunami.Client;

public sealed class ChapterTab : Button
{
    [Wired] public GameImage picture = null!;
    [Wired] public Text title = null!;
    [Wired] public SceneObject chosen = null!, padlock = null!;

    public MChapter Chapter { get; private set; } = null!;

    /// <summary>
    /// Call it once per tab, since each call adds further click handlers.
    /// </summary>
    public void Show(MChapter chapter, Action<MChapter> choose)
    {
        Chapter = chapter;
        Owner.Name = $"chapter{chapter.chapterIndex}";
        title.Value = $"{chapter.chapterIndex}  {chapter.name}";
        UIIconFactory.GetMapIcon(chapter, picture);
        // Hard quests don't count, and a chapter without quests stays locked.
        Interactable = QuestProgress.All(isHard: false).Where(quest => quest.mChapterId == chapter.id).Any(QuestProgress.IsOpen);
        padlock.SetActive(!Interactable);
        Clicked.Add(UiSound.Select);
        Clicked.Add(() => choose(chapter));
    }
}
