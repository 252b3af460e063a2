namespace Yorunami.Client;

// What stands on the map.
public sealed partial class MapWorldQuestScript
{
    [Wired] public CityLine line = null!;
    [Wired] public Counter reach = null!;

    private readonly List<MapPlace> itemList = [];
    private readonly List<WorldMapItemButtonScript> districts = [];

    public void initItemListData()
    {
        ClearGrid();
        foreach (var standing in ChapterStanding.OfAll()) Place(standing);
        stageBtn.Interactable = true;
        if (Navigation.uiShowType != UIShowType.UnitBeforeBattleTeam) Gaybar.Owner.SetActive(true);
        Gaybar.initGaybar(this);
        districts.ForEach(district => district.ComeForwardIfNext());
        TryShowOpenArenaEffect();
    }

    /// <summary>Once a place is chosen, the others stop asking for attention.</summary>
    public void KillAllArrowTWeener()
    {
        ShowNearView(true);
        itemList.ForEach(place => place.Quieten());
    }

    /// <summary>Lights the city and its line as far as the radio has come.</summary>
    /// <param name="darkChapter">The index of a district whose opening is still to be shown.</param>
    public void ShowReach(int darkChapter)
    {
        var story = ChapterStanding.OfAll().FindAll(standing => standing.Chapter.type == ChapterStanding.StoryChapter);
        var lit = story.FindAll(each => each.State != ChapterStatusType.LOCK && each.Chapter.chapterIndex != darkChapter);
        lit.ForEach(standing => LightOf(standing.Chapter.chapterIndex).Show(PlaceOf(standing.Chapter), isLocked: false));
        line.Lay([.. story.Select(standing => PlaceOf(standing.Chapter))], lit.Count);
        reach.Show(story.Count(standing => standing.Quests.TrueForAll(QuestProgress.IsCleared)), story.Count);
    }

    private static Vector2 PlaceOf(MChapter row) => new(row.offsetX, row.offsetY);

    private void Place(ChapterStanding standing)
    {
        switch (standing.Chapter.type)
        {
            case ChapterStanding.StoryChapter: CreatWorldMapItem(standing); break;
            case ChapterStanding.SpecialEntry:
                Put<MapWorldItemStage>(PrefabPaths.MAPWORLD_ITEM_STAGE_PATH, standing.Chapter).SetData(this);
                break;
            case ChapterStanding.ArenaEntry:
                Put<MapWorldItemArena>(PrefabPaths.MAPWORLD_ITEM_ARENA_PATH, standing.Chapter);
                break;
        }
    }

    private void CreatWorldMapItem(ChapterStanding standing)
    {
        if (standing.HasHardJustOpened) ShowOpenHardQuestMessage(standing);

        var district = Put<WorldMapItemButtonScript>(PrefabPaths.MAPWORLD_ITEM_PATH, standing.Chapter);
        district.setChapterData(this, standing);
        district.SetItemLocked(isForced: false);
        districts.Add(district);
    }

    private T Put<T>(string template, MChapter row) where T : MapPlace
    {
        var place = ResoucesManage.LoadPrefab<T>(template, itemContainer.Owner, new Vector3(PlaceOf(row), 0))!;
        place.Turn = row.chapterIndex;
        place.ShowAm();
        itemList.Add(place);
        return place;
    }

    private void ClearGrid()
    {
        questSelectPanel.ReleaseChapter();
        itemList.ForEach(item => item.Owner.DestroyNow());
        itemList.Clear();
        districts.Clear();
    }

    private void ShowOpenHardQuestMessage(ChapterStanding standing)
    {
        var (chapter, news) = (standing.Chapter, standing.HardQuests[0].id);
        if (DataManage.Player.OpenedHardQuests.Contains($",{chapter.id},") || OldNews.Has(news)) return;
        if (isShowOpenAreanEffect || !Owner.IsActive)
        {
            lateCall = () => ShowOpenHardQuestMessage(standing);
            return;
        }

        Navigation.currentQuestDifficult = QuestDifficult.Hard;
        if (TutorialViewController.Inst.curLogic is null)
            MessageBoxManage.ShowOneBtnPopup(LanguageManager.Get("gaizhangjiehardmoshiyijingkaifang", chapter.chapterIndex), Note);
        else Note();

        void Note()
        {
            DataManage.Player.OpenedHardQuests = $"{chapter.id}";
            OldNews.Add(news);
        }
    }
}
