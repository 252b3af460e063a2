namespace Yorunami.Client;

// The rows of the chosen tab, its pages, and collecting all of a page.
public sealed partial class RaidEventView
{
    private const float WallHeight = 514, PagedHeight = 424;

    /// <summary>The row of a boss that can be fought, and that of one that is past.</summary>
    [Wired] public MItem itemPrefab = null!, pastPrefab = null!;

    [Wired] public GridLayout itemContent = null!;
    [Wired] public ScrollArea scrollRect = null!;
    [Wired] public SceneObject noItemTip = null!, noReports = null!;
    [Wired] public Text pageText = null!, getAllAwardTip = null!, noReportsNote = null!;
    [Wired] public Button getAllAwardBtn = null!, nextPage = null!, prePage = null!;

    private Routine? coro;

    public List<MItem> itemList { get; } = [];

    private bool IsPaged => curPage != RaidEventStatus.canFight;
    private int PageCount => Math.Max(Raid.pageCount.GetValueOrDefault(curPage), 1);
    private MItem RowPrefab => IsPaged ? pastPrefab : itemPrefab;

    public void ChangePage(bool next)
    {
        RaidEventManager.TapBtn();
        var target = Math.Clamp(pageIndex + (next ? 1 : -1), 1, PageCount);
        if (target == pageIndex) return;
        pageIndex = target;
        Refresh();
    }

    public void GetAllAward()
    {
        RaidEventManager.TapBtn();
        Raid.GetAward(Owner, Raid.cache[RaidEventStatus.canGetAward])?.Refused(Refresh).Then(answer =>
        {
            if (IsClosed) return;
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
        scrollRect.Transform.Height = IsPaged ? PagedHeight : WallHeight;
        getAllAwardTip.Owner.SetActive(showsAwards);
        getAllAwardBtn.Owner.SetActive(showsAwards && Raid.cache[curPage].Count > 0);
    }

    public void InstantiateItemList(List<RaidEventData> bosses)
    {
        ClearAll();
        itemContent.Transform.AnchoredPosition = Vector2.Zero;
        scrollRect.StopMovement();
        ShowEmptiness(bosses.Count == 0);
        coro = StartRoutine(IEInstantiateItemList([.. bosses]));
    }

    public void InstantiateItem(RaidEventData boss)
    {
        itemContent.CellSize = RowPrefab.Transform.Size;
        var row = RowPrefab.CopyTo(itemContent.Owner);
        row.SetData(boss);
        itemList.Add(row);
        GlobalEvent.inst.Dispatch(GlobalEventType.TutorialWaitSomething, row);
    }

    public void KillItem(MItem row)
    {
        itemList.Remove(row);
        row.Owner.DestroyNow();
        ShowEmptiness(itemList.Count == 0);
    }

    public void ClearAll()
    {
        coro?.Stop();
        itemList.Clear();
        noReports.SetActive(false);
        GameUtilTool.ClearChild(itemContent.Owner, isImmediate: true);
    }

    private void AskForList()
    {
        var asked = (curPage, pageIndex);
        Raid.GetData(Owner, curPage, IsPaged ? pageIndex : RaidEventApi.WholeList)?.Then(Show).Refused(Close);

        void Show(RaidEventApi answer)
        {
            if (IsClosed) return;

            // A tab chosen meanwhile could not ask, and the last page may have been collected.
            pageIndex = Math.Min(pageIndex, PageCount);
            if (asked != (curPage, pageIndex)) AskForList();
            else if (Owner.IsActive) InstantiateItemList(answer.Bosses);
            SetPageText();
        }
    }

    private IEnumerable<Wait> IEInstantiateItemList(List<RaidEventData> bosses) => RowMaking.Gradually(bosses, 1, boss =>
    {
        if (IsPaged || Raid.CanBeFought(boss)) InstantiateItem(boss);
    });

    private void OnBossCalled(EngineEvent e)
    {
        if (IsPaged) return;
        ShowEmptiness(false);
        InstantiateItem((RaidEventData)e.eventParams!);
    }

    private void ShowEmptiness(bool isEmpty)
    {
        noItemTip.SetActive(isEmpty && !IsPaged);
        noReports.SetActive(isEmpty && IsPaged);
        noReportsNote.Value = LanguageManager.Get(curPage == RaidEventStatus.history ? "raidNoHistory" : "raidNoAwards");
    }

    private void RemoveRowOf(EngineEvent e)
    {
        var id = ((RaidEventData)e.eventParams!).id;
        if (!IsPaged && itemList.Find(row => row.data.id == id) is { } gone) KillItem(gone);
    }

    // The push says whether this player has a share in it.
    private void OnBossCalmed(EngineEvent e)
    {
        RemoveRowOf(e);
        if (e.eventParams is not RaidEventData boss || !(boss.findFlag || boss.attackFlag)) return;
        Raid.awardCount++;
        RefreshAwardCount();
        if (Owner.IsActive) Toast.Show(LanguageManager.Get("raidCalmedNews", boss.baseData?.name ?? ""), "icon/raid-calmed");
    }

    private void OnRowCollected(EngineEvent e)
    {
        itemList.RemoveAll(row => ReferenceEquals(row, e.eventParams));
        RefreshAwardCount();
        SetPageText();
        if (itemList.Count == 0) Refresh();
    }
}
