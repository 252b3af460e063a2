namespace Yorunami.Client;

public sealed partial class ArenaStandbyUI
{
    private const int RankingTab = 0, OwnPlaceTab = 1, RewardsTab = 2, LogTab = 3;
    private const int RowsAboveOwn = 3;

    // A shorter page would fit into the scroll area, and a list that fits can't be pulled. So the player couldn't go back to the
    // page before.
    private const float LeastHeightToPull = 616;
    private const float OldRowsStaySeconds = 0.4f;

    // In thousandths of the distance that the list can scroll.
    private const int Top = 1000, Foot = 0, PullToChangePage = 20;

    [Wired] public TabBar tabs = null!;
    [Wired] public ScrollArea rankScrollPanel = null!, rewardScrollPanel = null!, battleLogScrollPanel = null!;
    [Wired] public Template CloneItem = null!, CloneLogItem = null!, CloneRewardItem = null!;
    [Wired] public SceneObject noRanking = null!, noOwnPlace = null!, noLog = null!;
    [Wired] public Text ownPlaceTxt = null!, listNoteTxt = null!;
    [Wired] public ArenaPodium podium = null!;
    [Wired] public ArenaClassLadder ladder = null!;

    private DateTime shownWeekEnd;

    /// <summary>
    /// Whether the player has pulled the list to change the page. The new page is asked for when the list has come to rest.
    /// </summary>
    public bool isChangePage { get; private set; }

    public RowList<ArenaRankPlayerData, ArenaRankListItem> Ranking => field ??= new(
        rankScrollPanel.Content!.Owner, MakerOf<ArenaRankListItem>(CloneItem), player => player.playerId,
        (row, player) => row.SetRankData(player));

    private RowList<MArenaAccumulationReward, ArenaRewardListItem> Rewards => field ??= new(
        rewardScrollPanel.Content!.Owner, MakerOf<ArenaRewardListItem>(CloneRewardItem), tier => tier.id,
        (row, tier) => row.SetData(tier));

    private RowList<(int Place, ArenaBattleLogData Fight), ArenaBattleLogListItem> Fights => field ??= new(
        battleLogScrollPanel.Content!.Owner, MakerOf<ArenaBattleLogListItem>(CloneLogItem), entry => entry.Place,
        (row, entry) => row.SetData(entry.Fight));

    protected override void OnUpdate()
    {
        Arena.AskForDueTicket(this);

        // A new week may begin while the lobby is open.
        if (shownWeekEnd != season.endDateTime.Date) FirstRequestRankList();
    }

    private static Func<SceneObject, T> MakerOf<T>(Template row) where T : Component => place => row.Copy(place).Get<T>()!;

    private void FirstRequestRankList()
    {
        shownWeekEnd = season.endDateTime.Date;
        tabs.Select(RankingTab);
        ShowTab();
        ownPlaceTxt.Value = "";
        AskForRanking(0, Arena.singlePageNum - 1);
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

    // The list marks the reward that the player has reached. So their place has to be known first.
    private void OnTabBtnEvent03() => CheckSelfRank().Then(ShowRewardList);

    private void OnTabBtnEvent04() => ShowBattleLogList();

    private void ShowTab()
    {
        var tab = tabs.Current;
        var isRanking = tab is RankingTab or OwnPlaceTab;
        isChangePage = false;
        listNoteTxt.Value = "";

        // The ranking and the player's place in it are shown in the same list.
        var keepsList = isRanking && rankScrollPanel.Owner.ActiveSelf;
        if (keepsList) EmptyRankingSoon();
        else EmptyRanking();
        Rewards.Show([]);
        Fights.Show([]);
        rankScrollPanel.Owner.SetActive(isRanking);
        rewardScrollPanel.Owner.SetActive(tab == RewardsTab);
        battleLogScrollPanel.Owner.SetActive(tab == LogTab);
        foreach (var note in (SceneObject[])[noRanking, noOwnPlace, noLog]) note.SetActive(false);
        podium.Owner.SetActive(tab == RankingTab);
        band.Owner.SetActive(tab is OwnPlaceTab or LogTab);
        ladder.Owner.SetActive(tab == RewardsTab);
    }

    private void RequestRankList()
    {
        EmptyRankingSoon();
        AskForRanking(Arena.rankStartIndex, Arena.rankEndIndex);
    }

    private void AskForRanking(int start, int end) =>
        this.Ask<ArenaQueryRankApi>(request => request.QueryAllRank(start, end)).Then(OnRefreshRankListAll);

    private void RequestSelfRankList() =>
        this.Ask<ArenaQueryRankApi>(request => request.QuerySelfRank()).Then(OnRefreshRankListSelf);

    // The old rows stay for a moment, since the new ones usually come soon.
    private void EmptyRankingSoon()
    {
        CancelDelayed(EmptyRanking);
        Delay(EmptyRanking, OldRowsStaySeconds);
    }

    private void EmptyRanking() => ShowRows([], firstInView: 0);

    private void ShowRows(List<ArenaRankPlayerData> rows, int firstInView)
    {
        CancelDelayed(EmptyRanking);
        Ranking.Show(rows, from: rows.ElementAtOrDefault(firstInView)?.playerId);
    }

    private ArenaCheckRankApi CheckSelfRank() =>
        this.Ask<ArenaCheckRankApi>(request => request.Request()).Then(ShowOwnPlace);

    private void ShowOwnPlace() => ownPlaceTxt.Value = Arena.selfRankNum > 0
        ? LanguageManager.Get("arenaOwnPlace", Arena.selfRankNum, Arena.selfTotalPt)
        : LanguageManager.Get("arenaNoPlace");

    // If the player is among the rows, their place there is newer than the one that is shown.
    private void UpdateOwnPlace(List<ArenaRankPlayerData> rows)
    {
        var own = rows.Find(row => row.playerId == DataManage.Player.playerId);
        if (own is null) return;

        Arena.selfRankNum = own.rank;
        Arena.selfTotalPt = own.point;
        ShowOwnPlace();
    }

    private void OnRefreshRankListAll() => ShowRanking(Arena.ArenaRankPlayerList, noRanking, firstInView: 0);

    private void OnRefreshRankListSelf()
    {
        Log.Warning("自己当前列表的索引：" + Arena.selfIndex);
        ShowRanking(Arena.ArenaSelfRankList, noOwnPlace, firstInView: Math.Max(Arena.selfIndex - RowsAboveOwn, 0));
    }

    private void ShowRanking(List<ArenaRankPlayerData> rows, SceneObject whenEmpty, int firstInView)
    {
        if (!rankScrollPanel.Owner.ActiveSelf) return;

        // The reply may have led to another page, for example to the one with the player's own place. Before the first pull,
        // upStartIndex stays −1.
        var hasPulledBefore = Arena.upStartIndex >= 0;
        if (hasPulledBefore) Arena.upStartIndex = Arena.rankStartIndex;

        // Only the first page tells who stands on the podium. If the whole ranking is empty, so is the podium. The total is −1
        // then, because it is the index of the last row.
        var isFirstPage = rows.Count > 0 && rows[0].rank == 1;
        if (isFirstPage || Arena.RankPlayerTotal < 0) podium.Show(rows);

        var hasPages = Arena.RankPlayerTotal >= Arena.singlePageNum && rows.Count > 0;
        rankScrollPanel.Content!.Owner.GetOrAdd<LayoutHint>().MinHeight = hasPages ? LeastHeightToPull : 0;
        ShowRows(rows, firstInView);
        UpdateOwnPlace(rows);
        noRanking.SetActive(false);
        noOwnPlace.SetActive(false);
        whenEmpty.SetActive(rows.Count == 0);
        listNoteTxt.Value = hasPages ? LanguageManager.Get("arenaPullForMore", rows[0].rank, rows[^1].rank) : "";
    }

    private void ShowRewardList()
    {
        if (tabs.Current != RewardsTab) return;
        var tiers = MasterDataManage.All<MArenaAccumulationReward>().ToList();
        Rewards.Show(tiers, from: tiers.FirstOrDefault()?.id);
        var easiest = MasterDataManage.All<MArenaTopReward>().Last();
        listNoteTxt.Value = LanguageManager.Get("arenaRewardsNote", easiest.needClassData!.description, easiest.needRank);
    }

    private void ShowBattleLogList()
    {
        var fights = Arena.GetLocalCombatLog();
        fights.Reverse();
        Fights.Show(fights.Index(), from: 0);
        noLog.SetActive(fights.Count == 0);
    }

    private void OnRankListScrollEvent(Vector2 position)
    {
        // position.Y is 1 at the top of the list and 0 at its foot.
        var scrolled = position.Y * Top;
        if (isChangePage)
        {
            var isAtRest = (int)scrolled is Top or Foot;
            if (isAtRest) ChangePage();
            return;
        }

        var wantsNext = scrolled < Foot - PullToChangePage;
        var wantsPrevious = scrolled > Top + PullToChangePage;
        if (Ranking.Entries.Count == 0 || (!wantsNext && !wantsPrevious)) return;

        // The setter keeps the index within the ranking.
        Arena.rankStartIndex += wantsNext ? Arena.singlePageNum : -Arena.singlePageNum;

        // The first pull always counts as one to another page. If there is none, it loads the present page anew.
        var isAnotherPage = Arena.rankStartIndex != Arena.upStartIndex;

        // If the last page is full, the ranking may have got a further page by now. Loading the last page again will tell.
        var mayHaveGrown = wantsNext && Ranking.Entries.Count == Arena.singlePageNum;
        isChangePage = isAnotherPage || mayHaveGrown;
    }

    private void ChangePage()
    {
        isChangePage = false;
        Arena.upStartIndex = Arena.rankStartIndex;
        RequestRankList();
    }
}
