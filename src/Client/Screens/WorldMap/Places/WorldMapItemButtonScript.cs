namespace Yorunami.Client;

/// <summary>A district on the map: the way to one chapter's quests.</summary>
public sealed partial class WorldMapItemButtonScript : MapPlace
{
    private MapWorldQuestScript mapWorldQuest = null!;

    public ChapterStanding Standing { get; private set; } = null!;
    public MChapter chapterData => Standing.Chapter;

    /// <summary>It is the chosen one.</summary>
    public bool isClick { get; private set; }

    /// <summary>It is open, and the player has seen it open.</summary>
    public bool IsReached { get; private set; }

    private static MyPageManager Navigation => MyPageManager.GetInstance();

    private bool AwaitsItsOpening => chapterData.chapterIndex == Navigation.OpenAreanId;

    public void setChapterData(MapWorldQuestScript map, ChapterStanding standing)
    {
        (mapWorldQuest, Standing) = (map, standing);
        ShowNames();
        ShowPicture();
    }

    /// <param name="isForced">Else a district whose opening is still to be shown stays in the dark.</param>
    public void SetItemLocked(bool isForced)
    {
        IsReached = Standing.State != ChapterStatusType.LOCK && (isForced || !AwaitsItsOpening);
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

        if (CheckAndViewNovra(ItemClickHandle)) return;

        // The list that has just been filled still follows the difficulty chosen before.
        if (Navigation.lastSelectChatperId != chapterData.id) Navigation.currentQuestDifficult = QuestDifficult.Default;
        Navigation.lastSelectChatperId = Navigation.currentSelectChapterId = chapterData.id;
        Navigation.isOpenQuestPanel = true;
        mapWorldQuest.KillAllArrowTWeener();
    }

    /// <summary>Tells the chapter's opening if that was never read or skipped, and says so; else opens its quests.</summary>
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
        mapWorldQuest.Gaybar.Release();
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
        if (isClick != (roofs != null)) ShowFromNear(isClick);
    }

    private void ArenaAmStart(EngineEvent e)
    {
        if (mapWorldQuest != null && AwaitsItsOpening && e.eventParams is Action end) StartRoutine(Open(end));
    }

    private IEnumerable<Wait> Open(Action end)
    {
        yield return Wait.For(Unlock(mapItemImage, lockIcon, mapWorldQuest.LightOf(chapterData.chapterIndex)));
        SetItemLocked(isForced: true);
        mapWorldQuest.ShowReach(darkChapter: 0);
        ComeForwardIfNext();
        yield return Wait.For(DropIn());
        end();
    }
}
