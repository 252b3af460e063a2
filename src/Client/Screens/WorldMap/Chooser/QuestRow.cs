namespace Yorunami.Client;

public sealed class QuestRow : Component
{
    private const float LockedAlpha = 0.55f;

    [Wired] public Text number = null!, title = null!, story = null!;
    [Wired] public Counter cost = null!;
    [Wired] public Button startBtn = null!, againBtn = null!;
    [Wired] public SceneObject fresh = null!, cleared = null!, padlock = null!;
    [Wired] public AlphaGroup group = null!;

    public void Show(MChapterQuest quest, Action start)
    {
        var (isOpen, isCleared) = (QuestProgress.IsOpen(quest), QuestProgress.IsCleared(quest));
        Owner.Name = number.Value = QuestCaption.Of(quest).Number;
        (title.Value, story.Value) = (quest.name, isOpen ? quest.description : LanguageManager.Get("questsLocked"));
        cost.Show(quest.ap);
        group.Alpha = isOpen ? 1 : LockedAlpha;
        padlock.SetActive(!isOpen);
        cleared.SetActive(isCleared);
        fresh.SetActive(isOpen && !isCleared);
        startBtn.Owner.SetActive(isOpen && !isCleared);
        againBtn.Owner.SetActive(isCleared);
        (isCleared ? againBtn : startBtn).Clicked.Add(start);
    }
}
