namespace Yorunami.Client;

/// <summary>A chapter in the story log, which looks like a tape on a shelf. The chosen chapter's tape is pulled out.</summary>
public sealed class ChapterItem : Component
{
    private const float PulledOut = 22, PullSeconds = 0.15f;

    [Wired] public Text textChapterNumber = null!, textChapterName = null!, placeName = null!;

    /// <summary>The sound wave on the chosen tape, and the tape itself.</summary>
    [Wired] public Button btn = null!, btnChapter = null!;

    [Wired] public SceneObject imgLine1 = null!, recSelect = null!;
    [Wired] public Image cap = null!;
    [Wired] public AlphaGroup stripes = null!;

    /// <summary>The colours of the tapes at their tops and at their feet, from the first chapter on.</summary>
    public List<Color> lightColours = [], deepColours = [];

    public Color selectedInk, plainInk;

    public Signal<MChapter> Tapped { get; } = new();

    public MChapter data { get; private set; } = null!;

    public bool IsSelected
    {
        get;
        set
        {
            if (value != field) btnChapter.Transform.TweenAnchoredX(value ? PulledOut : 0, PullSeconds);
            field = value;
            recSelect.SetActive(value);
            textChapterName.Color = value ? selectedInk : plainInk;
        }
    }

    public static string NumberOf(int chapterIndex) => $"{LanguageManager.Get("di")}{chapterIndex}{LanguageManager.Get("zhang")}";

    public void setData(MChapter chapter, bool hasLineAbove)
    {
        data = chapter;
        textChapterNumber.Value = $"{chapter.chapterIndex}<size={TextSize.Note}>{LanguageManager.Get("zhang")}</size>";

        // The chapter's name is that of its place. So the description serves as the title.
        placeName.Value = chapter.name;
        textChapterName.Value = chapter.description;
        imgLine1.SetActive(hasLineAbove);

        var colour = (chapter.chapterIndex - 1) % lightColours.Count;
        cap.Color = lightColours[colour];
        cap.EndColor = deepColours[colour];
        stripes.Tint = lightColours[colour];
    }

    public void onClickBtn()
    {
        EngineEventManager.Post(EngineEventType.STORY_LOG_ITEM_CHAPTER_BTN_CLICK, data);
        UiSound.Select();
    }

    protected override void OnCreated()
    {
        btnChapter.Clicked.Add(() =>
        {
            Tapped.Invoke(data);
            UiSound.Select();
        });
        IsSelected = false;
    }
}
