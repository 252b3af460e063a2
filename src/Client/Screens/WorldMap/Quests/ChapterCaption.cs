/*
 * Fills the caption from a chapter whenever the quest list is refreshed for a district or
 * difficulty. It keeps no progress itself: the list panel counts the cleared quests and also
 * switches the caption on and off.
 */
namespace Yorunami.Client;

/// <summary>The caption below the chosen district, with a star for each cleared quest.</summary>
public sealed class ChapterCaption : Component
{
    [Wired] public Text chapterIndex = null!, chapterName = null!, chapterTitle = null!;
    [Wired] public GameImage mainBgImage = null!, menuIcon = null!;
    [Wired] public List<Image> stars = [];
    [Wired] public Sprite star = null!, noStar = null!;

    public void Show(MChapter chapter, bool isHard, int cleared)
    {
        chapterIndex.Value = chapter.chapterIndex + LanguageManager.Get("zhang");
        chapterName.Value = chapter.name;
        chapterTitle.Value = chapter.description;
        mainBgImage.ResetSprite(UIIconFactory.CHAPTER_ICON_ATLAS, chapter.backgroundImageName);
        menuIcon.ResetSprite(UIIconFactory.QUEST_UI_ATLAS, isHard ? "menu_icon_HARD" : "menu_icon_NORMAL");
        // Places count from 0, so with 3 cleared, images 0 to 2 get the star and the rest noStar.
        // A count above the number of images fills them all.
        foreach (var (place, mark) in stars.Index()) mark.Sprite = place < cleared ? star : noStar;
    }
}
