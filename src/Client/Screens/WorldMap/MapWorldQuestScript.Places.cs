namespace Yorunami.Client;

public sealed partial class MapWorldQuestScript
{
    [Wired] public CityLine line = null!;

    /// <summary>The text that says in how many of the districts all quests are cleared.</summary>
    [Wired] public Counter reach = null!;

    private readonly List<MapPlace> itemList = [];
    private readonly List<WorldMapItemButtonScript> districts = [];

    /// <summary>Puts all places on the map anew.</summary>
    public void initItemListData()
    {
        ClearGrid();
        foreach (var standing in ChapterStanding.OfAll()) AddPlace(standing);
        stageBtn.Interactable = true;

        // While the standby screen is about to open above the map, the stall stays hidden.
        if (Navigation.uiShowType != UIShowType.UnitBeforeBattleTeam) Gaybar.Owner.SetActive(true);
        Gaybar.initGaybar(this);
        districts.ForEach(district => district.ComeForwardIfNext());

        // Tells the tutorial if the map has come to rest.
        TryShowOpenArenaEffect();
    }

    /// <summary>
    /// Hides the signs and arrows of all places, and shows the button for zooming out. Called when a place has been chosen.
    /// </summary>
    public void KillAllArrowTWeener()
    {
        ShowButtons(isNear: true);
        itemList.ForEach(place => place.HideSign());
    }

    /// <summary>Lights the open districts and the railway between them, and counts the districts that are cleared.</summary>
    /// <param name="darkChapter">The index of a district that stays dark until its opening has been shown, or 0.</param>
    public void LightTheCity(int darkChapter)
    {
        var story = ChapterStanding.OfAll().FindAll(standing => standing.Chapter.type == ChapterStanding.StoryChapter);
        var lit = story.FindAll(each => each.State != ChapterStatusType.LOCK && each.Chapter.chapterIndex != darkChapter);
        lit.ForEach(standing => LightOf(standing.Chapter.chapterIndex).Show(PositionOf(standing.Chapter), isLocked: false));
        line.Lay([.. story.Select(standing => PositionOf(standing.Chapter))], lit.Count);
        reach.Show(story.Count(standing => standing.Quests.TrueForAll(QuestProgress.IsCleared)), story.Count);
    }

    private static Vector2 PositionOf(MChapter row) => new(row.offsetX, row.offsetY);

    private void AddPlace(ChapterStanding standing)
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
        district.SetItemLocked(showsNewAsOpen: false);
        districts.Add(district);
    }

    private T Put<T>(string template, MChapter row) where T : MapPlace
    {
        var place = ResoucesManage.LoadPrefab<T>(template, itemContainer.Owner, new Vector3(PositionOf(row), 0))!;
        place.OrderOfAppearance = row.chapterIndex;
        place.ShowAm();
        itemList.Add(place);
        return place;
    }

    private void ClearGrid()
    {
        questSelectPanel.ReleaseDistrict();
        itemList.ForEach(item => item.Owner.DestroyNow());
        itemList.Clear();
        districts.Clear();
    }

    private void ShowOpenHardQuestMessage(ChapterStanding standing)
    {
        var chapter = standing.Chapter;
        var firstQuestId = standing.HardQuests[0].id;

        // OpenedHardQuests is kept on this device, as ",2,3,". OldNews is kept on the server, for all devices of the player.
        if (DataManage.Player.OpenedHardQuests.Contains($",{chapter.id},") || OldNews.Has(firstQuestId)) return;

        // The message waits while the opening of a new district is shown, and while the map can't be seen. If several messages
        // wait, only the last one is shown afterwards. The others are shown when the places are put on the map again.
        if (isShowOpenAreanEffect || !Owner.IsActive)
        {
            lateCall = () => ShowOpenHardQuestMessage(standing);
            return;
        }

        // The next list of quests shows the new hard quests, even if the player has chosen the normal quests before.
        Navigation.currentQuestDifficult = QuestDifficult.Hard;

        // While a guide is running, the message is left out. It isn't shown later either.
        if (TutorialViewController.Inst.curLogic is not null)
        {
            MarkAsTold();
            return;
        }

        var words = LanguageManager.Get("gaizhangjiehardmoshiyijingkaifang", chapter.chapterIndex);
        MessageBoxManage.ShowOneBtnPopup(words, MarkAsTold);

        void MarkAsTold()
        {
            DataManage.Player.AddOpenedHardQuests(chapter.id);
            OldNews.Add(firstQuestId);
        }
    }
}
