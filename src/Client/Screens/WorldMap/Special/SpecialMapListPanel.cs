/*
 * Fills the panel in two stages. ShowList empties it, puts up a tab for each dungeon of the kind
 * and, after a short delay, chooses one as if it had been tapped. That choice and the player's own
 * taps both run through OnSelected to TitleListItemSelectedEvent, which fills the right side with
 * the dungeon's finds and quests. The chosen dungeon's id is kept in SpecialMapManager, so a list
 * that is built anew can return to it.
 */
namespace Yorunami.Client;

/// <summary>Lists the dungeons of one kind on the left, and the quests of the chosen dungeon on the right.</summary>
public sealed class SpecialMapListPanel : Component
{
    private const int MostFinds = 3;
    private const float SecondsUntilChosen = 0.15f, RowFadeSeconds = 0.6f, SecondsARow = 0.12f, SlideDistance = 60;

    [Wired] public SceneObject QuestListCont = null!, coins = null!, finds = null!;
    [Wired] public ScrollArea titleScrollRect = null!, questScrollRect = null!;
    [Wired] public Text kindName = null!, titleTxt = null!, dungeonName = null!, DescTxt = null!, findsTitle = null!;
    [Wired] public GameImage questBgImg = null!;
    [Wired] public FigureStand star = null!;

    /// <summary>
    /// Kept so that a new slide can stop the one before it.
    /// </summary>
    private Tween? moveTween;

    /// <summary>
    /// MapSpecialQuest reads this when new data arrives while the panel is open, to list the same
    /// kind again.
    /// </summary>
    public DungeonType Kind { get; private set; }

    private RowList<DungeonItemData, SpecialMapListTitleItem> Tabs => field ??= new(
        titleScrollRect.Content!.Owner, AddTab, dungeon => dungeon.id, (tab, dungeon) => tab.SetData(dungeon))
    {
        Mark = (tab, isChosen) => tab.ShowSelected(isChosen),
    };

    private SceneObject Tickets => questScrollRect.Content!.Owner;

    private static SpecialMapManager Map => SpecialMapManager.GetInstance();

    public void ShowList(DungeonType kind)
    {
        Hide();
        Kind = kind;
        Owner.SetActive(true);

        var (titleKey, kindKey) = kind switch
        {
            DungeonType.DungeonEvent => ("WATERFALL", "specialEvent"),
            DungeonType.DungeonChallenge => ("TOMORROW FIELD", "specialChallenge"),
            _ => ("MOUTAIN STAGE", "specialWeekday"),
        };
        titleTxt.Value = LanguageManager.Get(titleKey);
        kindName.Value = LanguageManager.Get(kindKey);

        // Without data from the server the list is empty. Then ChooseLastVisited finds no tab, and
        // the right side stays hidden.
        var dungeons = Map.specialMapData?.ListOf(kind) ?? [];
        var topOfList = dungeons.FirstOrDefault()?.id;
        Tabs.Show(dungeons, from: topOfList);
        Delay(ChooseLastVisited, SecondsUntilChosen);
    }

    public void Hide()
    {
        // A choice that is still waiting would otherwise fill the panel after it was closed.
        CancelDelayed(ChooseLastVisited);
        Tabs.Chosen = null;
        Tabs.Show([]);
        GameUtilTool.ClearChild(Tickets, isImmediate: true);
        foreach (var part in (SceneObject[])[QuestListCont, questBgImg.Owner, Owner]) part.SetActive(false);
    }

    /// <summary>
    /// Goes through the screen instead of calling Hide, because CloseMapList also brings back the
    /// parts that OpenMapList hid.
    /// </summary>
    public void GoBack()
    {
        UiSound.Cancel();
        Owner.Parent!.Get<MapSpecialQuest>()!.CloseMapList();
    }

    public void TitleListItemSelectedEvent(DungeonItemData dungeon)
    {
        // Marks the tab through ShowSelected, which sets its toggle silently, so the mark doesn't
        // raise the selection again.
        Tabs.Chosen = dungeon.id;
        Map.LastDungeonId = dungeon.id;
        dungeonName.Value = dungeon.name;
        DescTxt.Value = dungeon.description;
        QuestListCont.SetActive(true);
        questBgImg.Owner.SetActive(true);
        UIIconFactory.GetSpecialQuestItemBG(dungeon.image_background, questBgImg);
        coins.SetActive(dungeon.dungeonType == DungeonType.DungeonEvent);
        star.Show(dungeon.Star);
        ListFinds(dungeon);
        ListQuests(dungeon);
        PlayOutAnimation();
    }

    /// <summary>Lets the list of quests slide in from the right.</summary>
    public void PlayOutAnimation()
    {
        // If another dungeon is chosen within the 0.2 seconds of a slide, two tweens would move
        // the same object.
        moveTween?.Kill();
        QuestListCont.Transform.AnchoredPosition = new Vector2(SlideDistance, 0);
        moveTween = QuestListCont.Transform.TweenAnchoredX(0, 0.2f);
    }

    public void OnHelpBtnEvent() => CommonWebView.OpenLink(PageLink.SpecialQuests, "supportHelp");

    private SpecialMapListTitleItem AddTab(SceneObject list)
    {
        var tab = ResoucesManage.LoadPrefab<SpecialMapListTitleItem>(PrefabPaths.MAPSPECIAL_TITLE_LIST_ITEM, list)!;
        // Attached once, when the tab is made. SetData can run again on the same tab, and a
        // handler added there would answer one tap several times.
        tab.Selected.Add(OnSelected);
        return tab;
    }

    private void OnSelected(DungeonItemData dungeon)
    {
        // When the list has just opened, it chooses a dungeon by itself. That makes no sound.
        if (QuestListCont.ActiveSelf) UiSound.Select();
        // Must come after the check above, because it makes QuestListCont active.
        TitleListItemSelectedEvent(dungeon);
    }

    private void ChooseLastVisited()
    {
        // The last visited dungeon may be missing from this list, for instance if it is of another
        // kind. Then the first tab is taken.
        var tab = Tabs.Centre(Map.LastDungeonId) ?? Tabs.Shown.FirstOrDefault();
        tab?.OnSelected();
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
        GameUtilTool.ClearChild(Tickets, isImmediate: true);

        // If the first locked quest has index 2, its ticket names the quest at index 1 as the one
        // to clear.
        if (DungeonOffer.FirstLockedOf(dungeon) is { } next)
        {
            var ticket = ResoucesManage.LoadPrefab<NextGrade>(PrefabPaths.MAPSPECIAL_NEXT_GRADE, Tickets)!;

            // A locked quest is never the first of its dungeon, so there is always a quest before it.
            var questBefore = dungeon.dungeonQuest[dungeon.dungeonQuest.IndexOf(next) - 1];
            ticket.Show(next, questBefore);
        }

        foreach (var (place, offer) in DungeonOffer.ListOf(dungeon).Index())
        {
            var row = ResoucesManage.LoadPrefab<SpecialMapQuestListItem>(PrefabPaths.MAPSPECIAL_QUEST_LIST_ITEM, Tickets)!;
            row.SetData(dungeon, offer);
            // The rows appear one after another: the third has place 2, so it starts after 0.24
            // seconds and is fully visible after 0.84.
            if (dungeon.dungeonType == DungeonType.DungeonNormal) row.FadeIn(RowFadeSeconds, SecondsARow * place);
        }

        questScrollRect.ScrollToTop();
    }
}
