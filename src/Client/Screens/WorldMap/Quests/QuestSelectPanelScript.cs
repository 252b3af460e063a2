namespace Yorunami.Client;

/// <summary>The list of quests in the chosen district, with the last open quest on top.</summary>
public sealed class QuestSelectPanelScript : Component
{
    private const float RowPitch = 120, FirstRowY = -53, SecondsARow = 0.05f, RowFadeSeconds = 0.5f;
    private const float AwayX = 870, InViewX = 292, LeastXOutOfView = 800;

    [Wired] public AlphaGroup fader = null!;
    [Wired] public ScrollArea list = null!;
    [Wired] public Transform gridConatiner = null!;
    [Wired] public SceneObject normarlMarkIcon = null!, hardMarkIcon = null!, hardMarkLockImage = null!;
    [Wired] public Text hardNote = null!;

    /// <summary>Lies on the other side of the screen. So the map's template sets it, and not the panel's own.</summary>
    public ChapterCaption caption = null!;

    private ChapterStanding chapter = null!;
    private Vector3 gridStartPos;
    private Routine? listing;
    private Sequence? slide;

    /// <summary>The district whose quests are shown, or null.</summary>
    public WorldMapItemButtonScript? mapItem { get; private set; }

    public bool ShowsHard { get; private set; }

    private static QuestDifficult Difficulty
    {
        get => MyPageManager.GetInstance().currentQuestDifficult;
        set => MyPageManager.GetInstance().currentQuestDifficult = value;
    }

    public void SetData(WorldMapItemButtonScript district)
    {
        ReleaseDistrict();
        mapItem = district;
        chapter = district.Standing;
        hardMarkLockImage.SetActive(!chapter.isOpenHard);
        hardNote.Value = WhyHardIsClosed();
        RefreshItemList();
    }

    public void onCloseHandle()
    {
        MyPageManager.GetInstance().isOpenQuestPanel = false;
        EngineEventManager.Post(EngineEventType.MAP_QUEST_OPEN_QUESTPANEL_EVENT, false);
        ReleaseDistrict();
        UiSound.Cancel();
    }

    public void ReleaseDistrict()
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

        var isOutOfView = Transform.LocalPosition.X >= LeastXOutOfView;
        if (!comesIn)
        {
            AddMove(AwayX, alpha: 0, seconds: 0.5f, fadeAfter: 0.1f).Then(PutAway);
        }
        else if (isOutOfView)
        {
            AddMove(InViewX, alpha: 1, seconds: 0.6f, fadeAfter: 0.2f);
        }
        else
        {
            // The panel is still there for another district. It slides out and comes in again.
            AddMove(AwayX, alpha: 0, seconds: 0.1f, fadeAfter: 0.05f);
            AddMove(InViewX, alpha: 1, seconds: 0.3f, fadeAfter: 0.05f);
        }
    }

    public void PutAway()
    {
        slide?.Kill();
        Transform.LocalPosition = new Vector3(AwayX, 0, 0);
        fader.Alpha = 0;
        Owner.SetActive(false);
        caption.Owner.SetActive(false);
    }

    public void RefreshItemList()
    {
        if (Difficulty == QuestDifficult.Hard && !chapter.isOpenHard) Difficulty = QuestDifficult.Default;

        // Default means that the player hasn't chosen. Then the hard quests are shown as soon as they are open.
        ShowsHard = chapter.isOpenHard && Difficulty != QuestDifficult.Normal;
        normarlMarkIcon.SetActive(!ShowsHard);
        hardMarkIcon.SetActive(ShowsHard);

        var quests = ShowsHard ? chapter.HardQuests : chapter.Quests;
        var cleared = quests.Count(quest => chapter.StatusOf(quest) == QuestSelectItemStatus.ISCLEAR);
        caption.Show(chapter.Chapter, ShowsHard, cleared);
        ClearList();

        // This panel may still be inactive, and then a routine of its own would rest.
        listing = SceneConstant.routineHost.StartRoutine(CreateQuestList(quests));
    }

    protected override void OnCreated() => gridStartPos = gridConatiner.LocalPosition;

    protected override void OnDestroyed() => listing?.Stop();

    private string WhyHardIsClosed()
    {
        if (chapter.isOpenHard || chapter.HardQuests.Count == 0) return "";

        var obstacle = QuestProgress.Obstacle(chapter.HardQuests[0]);
        return obstacle is null ? "" : LanguageManager.Get(obstacle);
    }

    private Sequence AddMove(float x, float alpha, float seconds, float fadeAfter) => slide!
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
        gridConatiner.Height = 0;
        gridConatiner.LocalPosition = gridStartPos;
    }

    private IEnumerable<Wait> CreateQuestList(List<MChapterQuest> quests)
    {
        foreach (var quest in Enumerable.Reverse(quests))
        {
            var status = chapter.StatusOf(quest);
            if (status != QuestSelectItemStatus.ISLOCK) CreateQuestItem(quest, status);

            // A locked quest has no row, but takes the same time.
            yield return Wait.Seconds(SecondsARow);
        }
    }

    private void CreateQuestItem(MChapterQuest quest, QuestSelectItemStatus status)
    {
        var above = gridConatiner.Owner.Children.Length;
        gridConatiner.Height = RowPitch * (above + 1);
        var row = ResoucesManage.LoadPrefab<QuestSelectItemScript>(PrefabPaths.QUEST_SELECT_ITEM_PATH, gridConatiner.Owner)!;

        // The grid grows with each row. Rows that are anchored at its pivot stay in their places.
        row.Transform.AnchorMin = gridConatiner.Pivot;
        row.Transform.AnchorMax = gridConatiner.Pivot;
        row.Transform.LocalPosition = new Vector3(0, FirstRowY - RowPitch * above, 0);
        if (quest is MQuestHard hard) row.SetNPCHardQuestData(hard);
        else row.SetNPCQuestData((MQuest)quest);
        row.SetStatus(status);
        row.FadeIn(RowFadeSeconds);
    }
}
