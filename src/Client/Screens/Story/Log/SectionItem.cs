namespace Yorunami.Client;

/// <summary>
/// A section of a chapter in the story log. That is the chapter's prologue or a quest, whose scenes play again after a tap.
/// </summary>
public sealed class SectionItem : Component
{
    [Wired] public Text textSectinNumber = null!, textSectinName = null!, summary = null!;
    [Wired] public Button btn = null!;
    [Wired] public GameImage still = null!;
    [Wired] public SceneObject chosen = null!;

    public Signal<MDataCache> Tapped { get; } = new();

    /// <summary>The section's quest or, for the prologue, its chapter.</summary>
    public MDataCache Record { get; private set; } = null!;

    public MQuest? data => Record as MQuest;
    public MQuestHard? dataHard => Record as MQuestHard;
    public MChapter? chapterData => Record as MChapter;
    public bool isHard => dataHard is not null;

    public bool isSelected { get => chosen.ActiveSelf; set => chosen.SetActive(value); }

    public static string NumberOf(int questIndex) => $"{LanguageManager.Get("di")}{questIndex}{LanguageManager.Get("hua")}";

    public void setData(MChapter chapter) =>
        Show(chapter, chapter.id, "", LanguageManager.Get("storyLogPrologue"), LanguageManager.Get("storyLogPrologueNote"));

    public void setData(MChapterQuest quest) => Show(quest, quest.id, NumberOf(quest.questIndex), quest.name, quest.description);

    protected override void OnCreated() => btn.Clicked.Add(() =>
    {
        Tapped.Invoke(Record);
        UiSound.Tap();
    });

    private void Show(MDataCache record, int id, string number, string name, string description)
    {
        Record = record;
        textSectinNumber.Value = number;
        textSectinNumber.Owner.SetActive(number != "");
        textSectinName.Value = name;
        summary.Value = description;
        still.ResetSprite(StoryLogControl.StillsAtlas, $"section-{id}");
    }
}
