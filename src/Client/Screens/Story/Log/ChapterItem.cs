namespace Yorunami.Client;

/// <summary>A chapter as a tape on the shelf. The chosen one is pulled out.</summary>
public sealed class ChapterItem : Component
{
    private const float PulledOut = 22, PullSeconds = 0.15f;

    [Wired] public Text textChapterNumber = null!, textChapterName = null!, placeName = null!;
    [Wired] public Button btn = null!, btnChapter = null!;
    [Wired] public SceneObject imgLine1 = null!, recSelect = null!;
    [Wired] public Image cap = null!;
    [Wired] public AlphaGroup stripes = null!;

    /// <summary>The tapes' colours by chapter number, at the top and at the foot.</summary>
    public List<Color> lightColours = [], deepColours = [];

    public Color selectedInk, plainInk;

    /// <summary>Tells of a tap on the tape.</summary>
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

    public void setData(MChapter chapter, bool isFirst)
    {
        data = chapter;
        textChapterNumber.Value = $"{chapter.chapterIndex}<size={TextSize.Note}>{LanguageManager.Get("zhang")}</size>";
        (placeName.Value, textChapterName.Value) = (chapter.name, chapter.description);
        imgLine1.SetActive(isFirst);
        var colour = Math.Abs(chapter.chapterIndex - 1) % lightColours.Count;
        (cap.Color, cap.EndColor, stripes.Tint) = (lightColours[colour], deepColours[colour], lightColours[colour]);
    }

    /// <summary>The wave on the chosen tape. It only sounds, and tells whoever listens.</summary>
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
