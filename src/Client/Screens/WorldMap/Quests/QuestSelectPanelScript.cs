namespace Yorunami.Client;

/// <summary>The quests of the chosen district, normal or hard, with the next one on top.</summary>
public sealed class QuestSelectPanelScript : Component
{
    private const float RowPitch = 120, FirstRowY = -53, SecondsARow = 0.05f, RowFadeSeconds = 0.5f;
    private const float AwayX = 870, InViewX = 292, InViewUpToX = 800;

    [Wired] public AlphaGroup fader = null!;
    [Wired] public ScrollArea list = null!;
    [Wired] public Transform gridConatiner = null!;
    [Wired] public SceneObject normarlMarkIcon = null!, hardMarkIcon = null!, hardMarkLockImage = null!;
    [Wired] public Text hardNote = null!;
    public ChapterCaption caption = null!;

    private ChapterStanding chapter = null!;
    private Vector3 gridStartPos;
    private Routine? listing;
    private Sequence? slide;

    /// <summary>The district that opened the panel.</summary>
    public WorldMapItemButtonScript? mapItem { get; private set; }

    public bool ShowsHard { get; private set; }

    private static QuestDifficult Difficulty
    {
        get => MyPageManager.GetInstance().currentQuestDifficult;
        set => MyPageManager.GetInstance().currentQuestDifficult = value;
    }

    public void SetData(WorldMapItemButtonScript district)
    {
        ReleaseChapter();
        (mapItem, chapter) = (district, district.Standing);
        hardMarkLockImage.SetActive(!chapter.isOpenHard);
        hardNote.Value = chapter is { isOpenHard: false, HardQuests: [var first, ..] } && QuestProgress.Obstacle(first) is { } key
            ? LanguageManager.Get(key)
            : "";
        RefreshItemList();
    }

    public void onCloseHandle()
    {
        MyPageManager.GetInstance().isOpenQuestPanel = false;
        EngineEventManager.Post(EngineEventType.MAP_QUEST_OPEN_QUESTPANEL_EVENT, false);
        ReleaseChapter();
        UiSound.Cancel();
    }

    public void ReleaseChapter()
    {
        if (mapItem != null) mapItem.SetChosen(false);
        mapItem = null;
    }

    public void Slide(bool comesIn)
    {
        slide?.Kill();
        slide = new Sequence(this);
        Owner.SetActive(true);
        caption.Owner.SetActive(comesIn);
        if (!comesIn) Move(AwayX, alpha: 0, seconds: 0.5f, fadeAfter: 0.1f).Then(PutAway);
        else if (Transform.LocalPosition.X >= InViewUpToX) Move(InViewX, alpha: 1, seconds: 0.6f, fadeAfter: 0.2f);
        else Bounce();

        void Bounce()
        {
            Move(AwayX, alpha: 0, seconds: 0.1f, fadeAfter: 0.05f);
            Move(InViewX, alpha: 1, seconds: 0.3f, fadeAfter: 0.05f);
        }
    }

    public void PutAway()
    {
        slide?.Kill();
        (Transform.LocalPosition, fader.Alpha) = (new Vector3(AwayX, 0, 0), 0);
        Owner.SetActive(false);
        caption.Owner.SetActive(false);
    }

    public void RefreshItemList()
    {
        if (Difficulty == QuestDifficult.Hard && !chapter.isOpenHard) Difficulty = QuestDifficult.Default;
        ShowsHard = Difficulty != QuestDifficult.Normal && chapter.isOpenHard;
        normarlMarkIcon.SetActive(!ShowsHard);
        hardMarkIcon.SetActive(ShowsHard);
        var quests = ShowsHard ? chapter.HardQuests : chapter.Quests;
        caption.Show(chapter.Chapter, ShowsHard, quests.Count(quest => chapter.StatusOf(quest) == QuestSelectItemStatus.ISCLEAR));
        ClearList();
        listing = SceneConstant.routineHost.StartRoutine(CreateQuestList(quests));
    }

    protected override void OnCreated() => gridStartPos = gridConatiner.LocalPosition;

    protected override void OnDestroyed() => listing?.Stop();

    private Sequence Move(float x, float alpha, float seconds, float fadeAfter) => slide!
        .Then(Transform.TweenLocalX(x, seconds))
        .With(fader.TweenAlpha(alpha, seconds - fadeAfter).Delayed(fadeAfter));

    private void ChooseNormal() => Choose(QuestDifficult.Normal);

    private void ChooseHard()
    {
        if (chapter.isOpenHard) Choose(QuestDifficult.Hard);
        else Toast.Show(hardNote.Value, "icon/lock");
    }

    private void Choose(QuestDifficult difficulty)
    {
        UiSound.Select();
        Difficulty = difficulty;
        if (ShowsHard != (difficulty == QuestDifficult.Hard)) RefreshItemList();
    }

    private void ClearList()
    {
        listing?.Stop();
        GameUtilTool.ClearChild(gridConatiner.Owner);
        list.StopMovement();
        (gridConatiner.Height, gridConatiner.LocalPosition) = (0, gridStartPos);
    }

    private IEnumerable<Wait> CreateQuestList(List<MChapterQuest> quests)
    {
        foreach (var quest in Enumerable.Reverse(quests))
        {
            if (chapter.StatusOf(quest) is not QuestSelectItemStatus.ISLOCK and var status) CreateQuestItem(quest, status);
            yield return Wait.Seconds(SecondsARow);
        }
    }

    private void CreateQuestItem(MChapterQuest quest, QuestSelectItemStatus status)
    {
        var above = gridConatiner.Owner.Children.Length;
        gridConatiner.Height = RowPitch * (above + 1);
        var row = ResoucesManage.LoadPrefab<QuestSelectItemScript>(PrefabPaths.QUEST_SELECT_ITEM_PATH, gridConatiner.Owner)!;
        row.Transform.AnchorMin = row.Transform.AnchorMax = gridConatiner.Pivot;
        row.Transform.LocalPosition = new Vector3(0, FirstRowY - RowPitch * above, 0);
        if (quest is MQuestHard hard) row.SetNPCHardQuestData(hard);
        else row.SetNPCQuestData((MQuest)quest);
        row.SetStatus(status);
        row.FadeIn(RowFadeSeconds);
    }
}
