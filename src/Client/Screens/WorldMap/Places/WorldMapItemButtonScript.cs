namespace Yorunami.Client;

/// <summary>A district on the map. It belongs to a chapter of the story, and a tap on it shows the chapter's quests.</summary>
public sealed partial class WorldMapItemButtonScript : MapPlace
{
    private MapWorldQuestScript mapWorldQuest = null!;

    public ChapterStanding Standing { get; private set; } = null!;
    public MChapter chapterData => Standing.Chapter;

    /// <summary>Whether this is the chosen district.</summary>
    public bool isClick { get; private set; }

    /// <summary>Whether the district is open, and its opening has been shown.</summary>
    public bool IsReached { get; private set; }

    private static MyPageManager Navigation => MyPageManager.GetInstance();

    private bool AwaitsItsOpening => chapterData.chapterIndex == Navigation.OpenAreanId;

    public void setChapterData(MapWorldQuestScript map, ChapterStanding standing)
    {
        mapWorldQuest = map;
        Standing = standing;
        ShowNames();
        ShowPicture();
    }

    /// <summary>
    /// Shows whether the district is open or locked. A district that has just opened still looks locked until the map has shown
    /// how it opens.
    /// </summary>
    public void SetItemLocked(bool showsNewAsOpen)
    {
        IsReached = Standing.State != ChapterStatusType.LOCK && (showsNewAsOpen || !AwaitsItsOpening);

        // With this event, the map shows the light of this district, which is red if the district is locked.
        EngineEventManager.Post(EngineEventType.MAP_SHOW_ARENA, new object[] { chapterData, !IsReached });
        if (IsReached) ShowState();
    }

    public void ItemClickHandle()
    {
        if (isClick) return;
        if (!IsReached)
        {
            MessageBoxManage.Tell("quyusuodingzhong");
            return;
        }

        var playsScene = CheckAndViewNovra(whenOver: ItemClickHandle);
        if (playsScene) return;

        // Forgets a difficulty that was chosen in another chapter.
        if (Navigation.lastSelectChatperId != chapterData.id) Navigation.currentQuestDifficult = QuestDifficult.Default;
        Navigation.lastSelectChatperId = chapterData.id;
        Navigation.currentSelectChapterId = chapterData.id;
        Navigation.isOpenQuestPanel = true;
        mapWorldQuest.KillAllArrowTWeener();
    }

    /// <summary>
    /// Opens the list of quests or, if the player hasn't seen it yet, plays the chapter's opening scene. Returns whether the
    /// scene is played.
    /// </summary>
    public bool CheckAndViewNovra(Action whenOver)
    {
        if (ChapterMarks.IsSeen(chapterData.id))
        {
            EnterOpenQuestList();
            return false;
        }

        NovraManager.PlayThen(chapterData.novra, () =>
        {
            ChapterMarks.Mark(chapterData.id);
            if (!IsGone) whenOver();
        });
        return true;
    }

    public void EnterOpenQuestList()
    {
        mapWorldQuest.Gaybar.Deselect();
        mapWorldQuest.Gaybar.CloseArrowEffect();
        mapWorldQuest.questSelectPanel.SetData(this);
        UiSound.Tap();
        EngineEventManager.Post(EngineEventType.MAP_QUEST_OPEN_QUESTPANEL_EVENT, true);
        mapWorldQuest.ZoomIn(MapWorldQuestScript.FocusOf(Place));
        SetChosen(true);
    }

    public void SetChosen(bool isChosen)
    {
        isClick = isChosen;
        selectTarget.ShowTarget(isChosen);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Listeners.Add(EngineEventType.ArenaAmStart, ArenaAmStart);
    }

    protected override void OnComingBack()
    {
        if (isClick != IsShownFromNear) ShowFromNear(isClick);
    }

    private void ArenaAmStart(EngineEvent e)
    {
        if (mapWorldQuest != null && AwaitsItsOpening && e.eventParams is Action end) StartRoutine(ShowOpening(end));
    }

    private IEnumerable<Wait> ShowOpening(Action end)
    {
        yield return Wait.For(Unlock(mapItemImage, lockIcon, mapWorldQuest.LightOf(chapterData.chapterIndex)));
        SetItemLocked(showsNewAsOpen: true);

        // Lights the railway to this district too. With 0, no open district stays dark.
        mapWorldQuest.LightTheCity(darkChapter: 0);
        ComeForwardIfNext();
        yield return Wait.For(DropIn());
        end();
    }
}
