/*
 * Fills one row of the quest list from the player's progress, and connects the button that fits
 * the quest's state to the given action.
 */
namespace Yorunami.Client;

public sealed class QuestRow : Component
{
    private static readonly Color LockedBadge = Color.FromRgb(0x8F86B0), LockedInk = Color.FromRgb(0x6E6590);

    [Wired] public Text number = null!, title = null!, story = null!;
    [Wired] public Counter cost = null!;
    [Wired] public Button startBtn = null!, againBtn = null!;
    [Wired] public SceneObject fresh = null!, cleared = null!, padlock = null!;
    [Wired] public Image badge = null!;

    public void Show(MChapterQuest quest, Action start)
    {
        var (isOpen, isCleared) = (QuestProgress.IsOpen(quest), QuestProgress.IsCleared(quest));
        Owner.Name = number.Value = QuestCaption.Of(quest).Number;
        title.Value = quest.name;
        // A quest with an obstacle shows the reason in place of its description.
        story.Value = QuestProgress.Obstacle(quest) is { } key ? LanguageManager.Get(key) : quest.description;
        cost.Show(quest.ap);
        // The colours are only set for locked quests and never reset, so Show expects a fresh copy
        // of the template.
        if (!isOpen) (badge.Color, title.Color, cost.Color) = (LockedBadge, LockedInk, LockedInk);
        padlock.SetActive(!isOpen);
        cleared.SetActive(isCleared);
        fresh.SetActive(isOpen && !isCleared);
        // A locked quest that isn't cleared shows neither button. Its action is still added to
        // startBtn, but can't be clicked there.
        startBtn.Owner.SetActive(isOpen && !isCleared);
        againBtn.Owner.SetActive(isCleared);
        (isCleared ? againBtn : startBtn).Clicked.Add(start);
    }
}
