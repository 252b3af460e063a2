namespace Yorunami.Client;

/// <summary>The dungeons of one kind at the left, and the chosen one's quests at the right.</summary>
public sealed class SpecialMapListPanel : Component
{
    private const int HelpLink = 26, MostFinds = 3;
    private const float SecondsUntilChosen = 0.15f, RowFadeSeconds = 0.6f, SecondsARow = 0.12f, SlideWay = 60;

    [Wired] public SceneObject QuestListCont = null!, coins = null!, finds = null!;
    [Wired] public GameScrollRect titleScrollRect = null!, questScrollRect = null!;
    [Wired] public ToggleGroup titleTG = null!;
    [Wired] public Text kindName = null!, titleTxt = null!, dungeonName = null!, DescTxt = null!, findsTitle = null!;
    [Wired] public GameImage questBgImg = null!;
    [Wired] public FigureStand star = null!;

    private readonly List<SpecialMapListTitleItem> showItemList = [];
    private Tween? moveTween;

    public DungeonType Kind { get; private set; }

    private static SpecialMapManager Map => SpecialMapManager.GetInstance();

    public void ShowList(DungeonType kind)
    {
        Hide();
        Kind = kind;
        Owner.SetActive(true);
        (titleTxt.Value, kindName.Value) = kind switch
        {
            DungeonType.DungeonEvent => (LanguageManager.Get("WATERFALL"), LanguageManager.Get("specialEvent")),
            DungeonType.DungeonChallenge => (LanguageManager.Get("TOMORROW FIELD"), LanguageManager.Get("specialChallenge")),
            _ => (LanguageManager.Get("MOUTAIN STAGE"), LanguageManager.Get("specialWeekday")),
        };
        Map.specialMapData?.ListOf(kind).ForEach(AddTab);
        titleScrollRect.ScrollTo(Axis.Vertical, 1);
        titleScrollRect.AddItemCompleteEvent();
        Delay(RefultSelected, SecondsUntilChosen);
    }

    public void Hide()
    {
        CancelDelayed(RefultSelected);
        showItemList.Clear();
        titleScrollRect.RemoveAll();
        questScrollRect.RemoveAll();
        foreach (var part in (SceneObject[])[QuestListCont, questBgImg.Owner, Owner]) part.SetActive(false);
    }

    public void GoBack()
    {
        UiSound.Cancel();
        Owner.Parent!.Get<MapSpecialQuest>()!.CloseMapList();
    }

    public void TitleListItemSelectedEvent(DungeonItemData dungeon)
    {
        Map.LastDungeonId = dungeon.id;
        (dungeonName.Value, DescTxt.Value) = (dungeon.name, dungeon.description);
        QuestListCont.SetActive(true);
        questBgImg.Owner.SetActive(true);
        UIIconFactory.GetSpecialQuestItemBG(dungeon.image_background, questBgImg);
        coins.SetActive(dungeon.dungeonType == DungeonType.DungeonEvent);
        star.Show(dungeon.Star);
        ListFinds(dungeon);
        ListQuests(dungeon);
        PlayOutAnimation();
    }

    public void PlayOutAnimation()
    {
        moveTween?.Kill();
        QuestListCont.Transform.AnchoredPosition = new Vector2(SlideWay, 0);
        moveTween = QuestListCont.Transform.TweenAnchoredX(0, 0.2f);
    }

    public void OnHelpBtnEvent() => CommonWebView.OpenLink(HelpLink, "supportHelp");

    private void AddTab(DungeonItemData dungeon)
    {
        var tab = ResoucesManage.LoadPrefab<SpecialMapListTitleItem>(PrefabPaths.MAPSPECIAL_TITLE_LIST_ITEM, Owner)!;
        tab.SetData(dungeon, this);
        tab.tabBtn.Group = titleTG;
        titleScrollRect.Add(tab.Transform);
        showItemList.Add(tab);
    }

    // The dungeon of the last visit, else the first.
    private void RefultSelected()
    {
        var place = Math.Max(showItemList.FindIndex(tab => tab.data.id == Map.LastDungeonId), 0);
        if (place > 0) titleScrollRect.ScrollTo(Axis.Vertical, 1 - (float)place / (showItemList.Count - 1));
        showItemList.ElementAtOrDefault(place)?.OnSelected();
    }

    private void ListFinds(DungeonItemData dungeon)
    {
        findsTitle.Value = LanguageManager.Get(dungeon.IsForTodayOnly ? "specialFindsToday" : "specialFinds");
        GameUtilTool.ClearChild(finds, isImmediate: true);
        foreach (var find in dungeon.finds.Take(MostFinds))
            ResoucesManage.LoadPrefab<DungeonFind>(PrefabPaths.MAPSPECIAL_FIND, finds)?.Show(find);
    }

    private void ListQuests(DungeonItemData dungeon)
    {
        questScrollRect.RemoveAll();
        if (DungeonOffer.NextOf(dungeon) is { } next)
        {
            var ticket = ResoucesManage.LoadPrefab<NextGrade>(PrefabPaths.MAPSPECIAL_NEXT_GRADE, Owner)!;
            ticket.Show(next, dungeon.dungeonQuest[dungeon.dungeonQuest.IndexOf(next) - 1]);
            questScrollRect.Add(ticket.Transform);
        }

        foreach (var (place, offer) in DungeonOffer.ListOf(dungeon).Index())
        {
            var row = ResoucesManage.LoadPrefab<SpecialMapQuestListItem>(PrefabPaths.MAPSPECIAL_QUEST_LIST_ITEM, Owner)!;
            row.SetData(dungeon, offer);
            questScrollRect.Add(row.Transform);
            if (dungeon.dungeonType == DungeonType.DungeonNormal) row.FadeIn(RowFadeSeconds, SecondsARow * place);
        }

        questScrollRect.ScrollTo(Axis.Vertical, 1);
        questScrollRect.AddItemCompleteEvent();
    }
}
