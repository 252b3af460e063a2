namespace Yorunami.Client;

// The four tabs: ranking, own place, rewards and log.
public sealed partial class ArenaStandbyUI
{
    private const int RankingTab = 0, OwnPlaceTab = 1, RewardsTab = 2, LogTab = 3;
    private const int RowsAboveOwn = 3, RowsInView = 6, RowsAFrame = 7;

    // A page that fits into the window could not be pulled back to the one before it.
    private const int LeastRowsToPull = 8;

    // In thousandths of the way from the list's foot to its top.
    private const int Top = 1000, Foot = 0, Pull = 20;

    [Wired] public TabBar tabs = null!;
    [Wired] public GameScrollRect rankScrollPanel = null!, rewardScrollPanel = null!, battleLogScrollPanel = null!;
    [Wired] public Template CloneItem = null!, CloneLogItem = null!, CloneRewardItem = null!;
    [Wired] public SceneObject noRanking = null!, noOwnPlace = null!, noLog = null!;
    [Wired] public Text ownPlaceTxt = null!, listNoteTxt = null!;
    [Wired] public ArenaPodium podium = null!;
    [Wired] public ArenaClassLadder ladder = null!;

    private readonly Queue<ArenaRankPlayerData> unbuiltRows = [];

    /// <summary>Where the ranking will begin that is being built; none once it is shown.</summary>
    private int? firstRowInView;

    /// <summary>Another page is asked for as soon as the pulled list has come to rest.</summary>
    public bool isChangePage { get; private set; }

    protected override void OnUpdate()
    {
        BuildRows();
        AskForDueTickets();
    }

    private void FirstRequestRankList()
    {
        tabs.Select(RankingTab);
        ShowTab();
        ownPlaceTxt.Value = "";
        this.Ask<ArenaQueryRankApi>(request => request.QueryAllRank(0, Arena.singlePageNum - 1));
        CheckSelfRank();
    }

    private void OnTabChosen(int tab)
    {
        ShowTab();
        switch (tab)
        {
            case RankingTab: OnTabBtnEvent01(); break;
            case OwnPlaceTab: OnTabBtnEvent02(); break;
            case RewardsTab: OnTabBtnEvent03(); break;
            case LogTab: OnTabBtnEvent04(); break;
        }
    }

    private void OnTabBtnEvent01() => RequestRankList();

    private void OnTabBtnEvent02() => RequestSelfRankList();

    private void OnTabBtnEvent03() => CheckSelfRank().Then(ShowRewardList);

    private void OnTabBtnEvent04() => ShowBattleLogList();

    private void ShowTab()
    {
        var tab = tabs.Current;
        (isChangePage, listNoteTxt.Value, firstRowInView) = (false, "", null);
        unbuiltRows.Clear();
        if (tab is RankingTab or OwnPlaceTab && rankScrollPanel.Owner.ActiveSelf) rankScrollPanel.Replace();
        else Empty(rankScrollPanel, isShown: tab is RankingTab or OwnPlaceTab);
        Empty(rewardScrollPanel, isShown: tab == RewardsTab);
        Empty(battleLogScrollPanel, isShown: tab == LogTab);
        foreach (var note in (SceneObject[])[noRanking, noOwnPlace, noLog]) note.SetActive(false);
        podium.Owner.SetActive(tab == RankingTab);
        band.Owner.SetActive(tab is OwnPlaceTab or LogTab);
        ladder.Owner.SetActive(tab == RewardsTab);
    }

    private void RequestRankList()
    {
        EmptyRanking();
        this.Ask<ArenaQueryRankApi>(request => request.QueryAllRank(Arena.rankStartIndex, Arena.rankEndIndex));
    }

    private void RequestSelfRankList() => this.Ask<ArenaQueryRankApi>(request => request.QuerySelfRank());

    private void EmptyRanking()
    {
        unbuiltRows.Clear();
        rankScrollPanel.Replace();
    }

    private ArenaCheckRankApi CheckSelfRank() => this.Ask<ArenaCheckRankApi>(request => request.Request()).Then(() =>
        ownPlaceTxt.Value = Arena.selfRankNum > 0
            ? LanguageManager.Get("arenaOwnPlace", Arena.selfRankNum, Arena.selfTotalPt)
            : LanguageManager.Get("arenaNoPlace"));

    private void OnRefreshRankListAll() => ShowRanking(Arena.ArenaRankPlayerList, noRanking, firstInView: 0);

    private void OnRefreshRankListSelf()
    {
        Log.Warning("自己当前列表的索引：" + Arena.selfIndex);
        ShowRanking(Arena.ArenaSelfRankList, noOwnPlace, firstInView: Math.Max(Arena.selfIndex - RowsAboveOwn, 0));
    }

    private void ShowRanking(List<ArenaRankPlayerData> rows, SceneObject whenEmpty, int firstInView)
    {
        if (!rankScrollPanel.Owner.ActiveSelf) return;
        var hasPages = Arena.RankPlayerTotal >= Arena.singlePageNum && rows.Count > 0;
        if (Arena.upStartIndex >= 0) Arena.upStartIndex = Arena.rankStartIndex;
        if (rows is [{ rank: 1 }, ..] || Arena.RankPlayerTotal < 0) podium.Show(rows);
        EmptyRanking();
        rankScrollPanel.Expect(Math.Max(rows.Count, hasPages ? LeastRowsToPull : 0));
        rows.ForEach(unbuiltRows.Enqueue);
        firstRowInView = firstInView;
        BuildRows();
        noRanking.SetActive(false);
        noOwnPlace.SetActive(false);
        whenEmpty.SetActive(rows.Count == 0);
        listNoteTxt.Value = hasPages ? LanguageManager.Get("arenaPullForMore", rows[0].rank, rows[^1].rank) : "";
    }

    // Fifty rows at once would take several frames' time. Until those are there that will be in view, the former ones stay.
    private void BuildRows()
    {
        for (var built = 0; built < RowsAFrame && unbuiltRows.TryDequeue(out var row); built++)
            AddRow<ArenaRankListItem>(rankScrollPanel, CloneItem).SetRankData(row);
        if (firstRowInView is not { } first || (unbuiltRows.Count > 0 && rankScrollPanel.dataList.Count < first + RowsInView)) return;
        firstRowInView = null;
        rankScrollPanel.GotoIndex(first);
        rankScrollPanel.ShowAdded();

        // Beyond its end the list would count as pulled.
        rankScrollPanel.ScrollTo(Axis.Vertical, first == 0 ? 1 : Math.Clamp(rankScrollPanel.Value.Y, 0, 1));
    }

    private void ShowRewardList()
    {
        if (tabs.Current != RewardsTab) return;
        rewardScrollPanel.RemoveAll();
        foreach (var tier in MasterDataManage.All<MArenaAccumulationReward>())
            AddRow<ArenaRewardListItem>(rewardScrollPanel, CloneRewardItem).SetData(tier);
        listNoteTxt.Value = LanguageManager.Get("arenaRewardsNote");
    }

    private void ShowBattleLogList()
    {
        var fights = Arena.GetLocalCombatLog();
        fights.Reverse();
        foreach (var fight in fights) AddRow<ArenaBattleLogListItem>(battleLogScrollPanel, CloneLogItem).SetData(fight);
        noLog.SetActive(fights.Count == 0);
    }

    private void OnRankListScrollEvent(Vector2 position)
    {
        var height = position.Y * Top;
        if (isChangePage)
        {
            if ((int)height is Top or Foot) ChangePage();
        }
        else if (height is < Foot - Pull or > Top + Pull && rankScrollPanel.dataList.Count > 0)
        {
            Arena.rankStartIndex += height < Foot ? Arena.singlePageNum : -Arena.singlePageNum;

            // After a full last page another may have begun meanwhile: it is asked for anew, and tells.
            var mayHaveGrown = height < Foot && rankScrollPanel.dataList.Count == Arena.singlePageNum;
            isChangePage = Arena.rankStartIndex != Arena.upStartIndex || mayHaveGrown;
        }
    }

    private void ChangePage()
    {
        (isChangePage, Arena.upStartIndex) = (false, Arena.rankStartIndex);
        RequestRankList();
    }

    private static void Empty(GameScrollRect list, bool isShown)
    {
        list.RemoveAll();
        list.Content!.Height = 0;
        list.Owner.SetActive(isShown);
        if (isShown) list.ScrollTo(Axis.Vertical, 1);
    }

    private static T AddRow<T>(GameScrollRect list, Template cell) where T : Component
    {
        var row = cell.Copy(list.contentBackup).Get<T>()!;
        list.Add(row.Transform);
        return row;
    }
}
