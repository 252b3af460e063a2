namespace Yorunami.Client;

// The four tabs: ranking, own place, rewards and log.
public sealed partial class ArenaStandbyUI
{
    private const int RankingTab = 0, OwnPlaceTab = 1, RewardsTab = 2, LogTab = 3;
    private const int RowsAboveOwn = 3;

    // A page that fits into the window could not be pulled back to the one before it.
    private const int LeastRowsToPull = 8;

    // In thousandths of the way from the list's foot to its top.
    private const int Top = 1000, Foot = 0, Pull = 20;

    [Wired] public TabBar tabs = null!;
    [Wired] public GameScrollRect rankScrollPanel = null!, rewardScrollPanel = null!, battleLogScrollPanel = null!;
    [Wired] public Template CloneItem = null!, CloneLogItem = null!, CloneRewardItem = null!;
    [Wired] public SceneObject noRanking = null!, noOwnPlace = null!, noLog = null!, dome = null!;
    [Wired] public Text ownPlaceTxt = null!, listNoteTxt = null!;
    [Wired] public ArenaPodium podium = null!;
    [Wired] public ArenaClassLadder ladder = null!;

    /// <summary>Another page is asked for as soon as the pulled list has come to rest.</summary>
    public bool isChangePage { get; private set; }

    private void FirstRequestRankList()
    {
        tabs.Select(RankingTab);
        ShowTab();
        ownPlaceTxt.Value = "";
        Api<ArenaQueryRankApi>().QueryAllRank(0, Arena.singlePageNum - 1);
        CheckSelfRank(then: null);
    }

    private void OnTabChosen(int tab)
    {
        ShowTab();
        switch (tab)
        {
            case RankingTab: RequestRankList(); break;
            case OwnPlaceTab: Api<ArenaQueryRankApi>().QuerySelfRank(); break;
            case RewardsTab: CheckSelfRank(ShowRewardList); break;
            case LogTab: ShowBattleLogList(); break;
        }
    }

    private void ShowTab()
    {
        var tab = tabs.Current;
        (isChangePage, listNoteTxt.Value) = (false, "");
        Empty(rankScrollPanel, isShown: tab is RankingTab or OwnPlaceTab);
        Empty(rewardScrollPanel, isShown: tab == RewardsTab);
        Empty(battleLogScrollPanel, isShown: tab == LogTab);
        foreach (var note in (SceneObject[])[noRanking, noOwnPlace, noLog]) note.SetActive(false);
        dome.SetActive(tab == RankingTab);
        podium.Owner.SetActive(tab == RankingTab);
        band.Owner.SetActive(tab is OwnPlaceTab or LogTab);
        ladder.Owner.SetActive(tab == RewardsTab);
    }

    private void RequestRankList()
    {
        rankScrollPanel.RemoveAll();
        Api<ArenaQueryRankApi>().QueryAllRank(Arena.rankStartIndex, Arena.rankEndIndex);
    }

    private void CheckSelfRank(Action? then)
    {
        var request = Api<ArenaCheckRankApi>();
        request.CallBackFun = () =>
        {
            if (IsClosed) return;
            ownPlaceTxt.Value = Arena.selfRankNum > 0
                ? LanguageManager.Get("arenaOwnPlace", Arena.selfRankNum, Arena.selfTotalPt)
                : LanguageManager.Get("arenaNoPlace");
            then?.Invoke();
        };
        request.Request();
    }

    private void OnRefreshRankListAll() => ShowRanking(Arena.ArenaRankPlayerList, noRanking);

    private void OnRefreshRankListSelf()
    {
        ShowRanking(Arena.ArenaSelfRankList, noOwnPlace);
        Log.Warning("自己当前列表的索引：" + Arena.selfIndex);
        if (rankScrollPanel.dataList.Count == 0) return;
        rankScrollPanel.GotoIndex(Math.Max(Arena.selfIndex - RowsAboveOwn, 0));

        // Beyond its end the list would count as pulled.
        rankScrollPanel.ScrollTo(Axis.Vertical, Math.Clamp(rankScrollPanel.Value.Y, 0, 1));
    }

    private void ShowRanking(List<ArenaRankPlayerData> rows, SceneObject whenEmpty)
    {
        if (!rankScrollPanel.Owner.ActiveSelf) return;
        var hasPages = Arena.RankPlayerTotal >= Arena.singlePageNum && rows.Count > 0;
        if (Arena.upStartIndex >= 0) Arena.upStartIndex = Arena.rankStartIndex;
        if (rows is [{ rank: 1 }, ..] || Arena.RankPlayerTotal < 0) podium.Show(rows);
        rankScrollPanel.Expect(hasPages ? LeastRowsToPull : 0);
        Fill(rankScrollPanel, CloneItem, rows, (ArenaRankListItem item, ArenaRankPlayerData row) => item.SetRankData(row));
        noRanking.SetActive(false);
        noOwnPlace.SetActive(false);
        whenEmpty.SetActive(rows.Count == 0);
        listNoteTxt.Value = hasPages ? LanguageManager.Get("arenaPullForMore", rows[0].rank, rows[^1].rank) : "";
    }

    private void ShowRewardList()
    {
        if (tabs.Current != RewardsTab) return;
        var tiers = MasterDataManage.All<MArenaAccumulationReward>();
        Fill(rewardScrollPanel, CloneRewardItem, tiers,
            (ArenaRewardListItem item, MArenaAccumulationReward tier) => item.SetData(tier));
        listNoteTxt.Value = LanguageManager.Get("arenaRewardsNote");
    }

    private void ShowBattleLogList()
    {
        var fights = Arena.GetLocalCombatLog();
        fights.Reverse();
        Fill(battleLogScrollPanel, CloneLogItem, fights,
            (ArenaBattleLogListItem item, ArenaBattleLogData fight) => item.SetData(fight));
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
            isChangePage = Arena.rankStartIndex != Arena.upStartIndex;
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
        list.Owner.SetActive(isShown);
    }

    private static void Fill<TItem, TData>(GameScrollRect list, Template cell, IEnumerable<TData> rows, Action<TItem, TData> show)
        where TItem : Component
    {
        list.RemoveAll();
        list.Content!.Height = 0;
        foreach (var row in rows)
        {
            var item = cell.Copy(list.contentBackup).Get<TItem>()!;
            show(item, row);
            list.Add(item.Transform);
        }

        list.ScrollTo(Axis.Vertical, 1);
        list.GSRValueChanged();
    }
}
