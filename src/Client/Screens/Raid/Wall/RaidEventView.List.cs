/*
 * Lists the bosses of the chosen tab, page by page where the tab has pages. AskForList requests
 * curPage and pageIndex, and its reply goes through InstantiateItemList and ShowBosses to Rows,
 * which fills each row by Fill. Events add or remove single bosses by way of ShowBosses too. The
 * chosen tab is curPage, while listedTab is the one whose rows are shown, and the two can differ
 * until ClearAll brings them together.
 */
namespace Yorunami.Client;

public sealed partial class RaidEventView
{
    private const float UnpagedHeight = 514, PagedHeight = 424;

    /// <summary>The templates for the row of a boss that can be fought, and for that of a past one.</summary>
    [Wired] public MItem itemPrefab = null!, pastPrefab = null!;

    [Wired] public GridLayout itemContent = null!;
    [Wired] public ScrollArea scrollRect = null!;
    [Wired] public SceneObject noItemTip = null!, noReports = null!;
    [Wired] public Text pageText = null!, getAllAwardTip = null!, noReportsNote = null!;
    [Wired] public Button getAllAwardBtn = null!, nextPage = null!, prePage = null!;

    // The tab whose rows are shown. Until the server's reply, that is still the tab before.
    private RaidEventStatus listedTab;

    public List<MItem> itemList => [.. Rows.Shown];

    /// <summary>
    /// The template is looked up at each copy, so it follows listedTab although the list is created
    /// only once.
    /// </summary>
    public RowList<RaidEventData, MItem> Rows =>
        field ??= new(itemContent.Owner, place => RowPrefab.CopyTo(place), boss => boss.id, Fill);

    private bool IsPaged => curPage != RaidEventStatus.canFight;
    /// <summary>
    /// A tab without a count has one page. So Math.Clamp in ChangePage never gets a maximum below
    /// its minimum, which would throw.
    /// </summary>
    private int PageCount => Math.Max(Raid.pageCount.GetValueOrDefault(curPage), 1);

    private bool ListsBossesToFight => listedTab == RaidEventStatus.canFight;
    private MItem RowPrefab => ListsBossesToFight ? itemPrefab : pastPrefab;

    public void ChangePage(bool next)
    {
        UiSound.Tap();
        // On page 3 of 3, a step forward gives 4, which is cut to 3, so nothing is refreshed.
        var target = Math.Clamp(pageIndex + (next ? 1 : -1), 1, PageCount);
        if (target == pageIndex) return;
        pageIndex = target;
        Refresh();
    }

    public void GetAllAward()
    {
        UiSound.Tap();
        Raid.GetAward(Owner, Raid.cache[RaidEventStatus.canGetAward])?.Refused(Refresh).Then(answer =>
        {
            AwardListView.Show(answer.Awards);
            Refresh();
        });
    }

    public void SetPageText()
    {
        var showsAwards = curPage == RaidEventStatus.canGetAward;
        pageText.Owner.SetActive(IsPaged);
        pageText.Value = $"{pageIndex}  /  {PageCount}";
        prePage.AllowIf(pageIndex > 1, LanguageManager.Get("raidFirstPage"));
        nextPage.AllowIf(pageIndex < PageCount, LanguageManager.Get("raidLastPage"));
        scrollRect.Transform.Height = IsPaged ? PagedHeight : UnpagedHeight;
        getAllAwardTip.Owner.SetActive(showsAwards);
        getAllAwardBtn.Owner.SetActive(showsAwards && Raid.cache[curPage].Count > 0);
    }

    public void InstantiateItemList(List<RaidEventData> bosses)
    {
        // ClearAll also sets listedTab, which has to happen before ShowBosses picks the template
        // and the cell size.
        if (listedTab != curPage) ClearAll();
        itemContent.Transform.AnchoredPosition = Vector2.Zero;
        scrollRect.StopMovement();
        ShowBosses(bosses);
    }

    public void InstantiateItem(RaidEventData boss) => ShowBosses(Rows.Entries.Append(boss));

    public void KillItem(RaidEventData gone) => ShowBosses(Rows.Entries.Where(boss => boss.id != gone.id));

    public void ClearAll()
    {
        listedTab = curPage;
        Rows.Clear();
        noReports.SetActive(false);
    }

    private void ShowBosses(IEnumerable<RaidEventData> bosses)
    {
        itemContent.CellSize = RowPrefab.Transform.Size;
        Rows.Show(bosses);
        ShowEmptiness(Rows.Entries.Count == 0);
    }

    private static void Fill(MItem row, RaidEventData boss)
    {
        row.SetData(boss);
        GlobalEvent.inst.Dispatch(GlobalEventType.TutorialWaitSomething, row);
    }

    private void AskForList()
    {
        // The pair is kept to compare it with the state at the reply. If page 3 was asked for and
        // only 2 pages are left, pageIndex drops to 2, the pairs differ and page 2 is requested.
        var asked = (curPage, pageIndex);
        Raid.GetData(Owner, curPage, IsPaged ? pageIndex : RaidEventApi.WholeList)?.Then(Show).Refused(Close);

        void Show(RaidEventApi answer)
        {
            // The page may be gone, because all its rewards have been collected.
            pageIndex = Math.Min(pageIndex, PageCount);

            // While this request was under way, the screen couldn't send another one. So a tab or page that the player has
            // chosen meanwhile is asked for now.
            if (asked != (curPage, pageIndex)) AskForList();
            else if (Owner.IsActive) InstantiateItemList(answer.Bosses);
            SetPageText();
        }
    }

    private void OnBossCalled(EngineEvent e)
    {
        // This tests listedTab and not curPage, because after a change of tab the old rows can
        // stay until the reply.
        if (ListsBossesToFight) InstantiateItem((RaidEventData)e.eventParams!);
    }

    private void ShowEmptiness(bool isEmpty)
    {
        noItemTip.SetActive(isEmpty && ListsBossesToFight);
        noReports.SetActive(isEmpty && !ListsBossesToFight);
        noReportsNote.Value = LanguageManager.Get(curPage == RaidEventStatus.history ? "raidNoHistory" : "raidNoAwards");
    }

    private void RemoveRowOf(EngineEvent e)
    {
        if (ListsBossesToFight) KillItem((RaidEventData)e.eventParams!);
    }

    private void OnBossBeaten(EngineEvent e)
    {
        RemoveRowOf(e);
        var boss = (RaidEventData)e.eventParams!;
        // Without either flag, the beaten boss only loses its row. With one, the count goes up
        // whichever tab is listed, even while the screen is inactive.
        var hasEarnedReward = boss.findFlag || boss.attackFlag;
        if (!hasEarnedReward) return;

        Raid.awardCount++;
        RefreshAwardCount();
        if (Owner.IsActive) Toast.Show(LanguageManager.Get("raidCalmedNews", boss.baseData?.name ?? ""), "icon/raid-calmed");
    }

    private void OnRowCollected(EngineEvent e)
    {
        KillItem((RaidEventData)e.eventParams!);
        RefreshAwardCount();
        SetPageText();
        // Collecting the last row of a page leaves it empty though other pages may still hold
        // rewards, so the list is refreshed.
        if (Rows.Entries.Count == 0) Refresh();
    }
}
